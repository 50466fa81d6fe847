namespace Emberwild.Game;

/// <summary>One line of the chat.</summary>
/// <param name="Id">of a neighbour; empty for players</param>
/// <param name="Key">when it was written, in the server's ticks</param>
/// <param name="Score">the sender's place among all players then, 0 without one</param>
/// <param name="UserId">the sender's account</param>
public readonly record struct ChatMessageData(string Sender, string Message, int Portrait = 0, string Id = "", long Key = 0, long Score = 0, string UserId = "")
{
    public ChatMessageData(string key, Json json)
        : this(json["SENDER"].AsText, json["MESSAGE"].AsText, json["PORTRAIT"].AsInt,
            json["ID"].AsText, ((Json)key).AsLong, json["SCORE"].AsLong, json["USER_ID"].AsText) { }

    /// <summary>As they are read, in the player's language if a neighbour wrote.</summary>
    public Words Name => VillageTables.NameOf(Sender);
    public Words Text => VillageTables.SpeechOf(Id, Message);
}
