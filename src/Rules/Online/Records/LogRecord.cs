/*
 * Holds one logged change and writes it as the JSON that LogManager queues.
 */
namespace Emberwild.Game;

/// <summary>One change of what a player owns.</summary>
internal readonly record struct LogRecord(string UserId, int Key, double Add, double Prev, double Next, EItemLogReason Reason)
{
    public Json ToJson()
    {
        var json = Json.Object();
        (json["USER_ID"], json["TKEY"]) = (UserId, Key);
        (json["ADD"], json["PREV"], json["NEXT"]) = (Add, Prev, Next);
        // Sent by name, so renaming a reason changes what the server gets.
        json["LOG_REASON"] = Reason.ToString();
        return json;
    }
}
