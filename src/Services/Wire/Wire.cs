using System.Security.Cryptography;
using System.Text;

namespace Emberwild.Services;

/// <summary>
/// The language between a game and its server: JSON objects over one websocket. A game asks with "do" and "id"; the answer
/// bears the same "id" and "ok", or "error" and "text". Listeners are told with "told", the community speaks in "frame".
/// </summary>
public static class Wire
{
    public const int Version = 1, LongestMessage = 1 << 20;
    public const string Path = "/play";

    /// <summary>Of this game: its server may want a newer one.</summary>
    public static string GameVersion { get; } = typeof(Wire).Assembly.GetName().Version!.ToString(3);

    /// <summary>More than any place has.</summary>
    private const int MostKeys = 16;

    /// <summary>By what a server knows a computer: its secret itself is kept nowhere.</summary>
    public static string NameOf(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(secret)));

    public static Json Ask(string what)
    {
        var question = Json.Object();
        question["do"] = what;
        return question;
    }

    public static Json Write(DatabaseReference at) => Json.Array([at.Database, at.Path]);

    /// <summary>Of one that is far too deep, the last key is the rest of the path, which no place has.</summary>
    public static DatabaseReference ReadPlace(IDatabases databases, Json place) =>
        databases.Root(place[0].AsText).Child(place[1].AsText is { Length: > 0 } path ? path.Split('/', MostKeys) : []);

    public static void Write(Json question, DatabaseQuery query)
    {
        question["at"] = Write(query.At);
        if (query.Member is { } member) (question["member"], question["value"]) = (member, query.Value);
        if (query.LastCount > 0) question["last"] = query.LastCount;
    }

    public static DatabaseQuery ReadQuery(IDatabases databases, Json question) => new(ReadPlace(databases, question["at"]))
    {
        Member = question.Has("member") ? question["member"].AsText : null, Value = question["value"], LastCount = Math.Max(0, question["last"].AsInt),
    };

    public static Json Write(IEnumerable<Write> writes) => Json.Array(writes.Select(static one => Json.Array([one.At.Database, one.At.Path, one.Json])));
    public static Write[] ReadWrites(IDatabases databases, Json writes) => [.. writes.Select(one => new Write(ReadPlace(databases, one), one[2].AsText))];

    public static Json Write(DatabaseAnswer answer)
    {
        var json = Json.Object();
        if (answer.Error is { } error) WriteError(json, error);
        else if (answer.HasValue) json["value"] = answer.Value;
        return json;
    }

    public static DatabaseAnswer ReadAnswer(Json json) => json.Has("error") ? new(DatabaseOutcome.Failed, Json.Null, ReadError(json))
        : json.Has("value") ? new(DatabaseOutcome.Value, json["value"]) : new(DatabaseOutcome.NoValue, Json.Null);

    public static void WriteError(Json json, ServiceException error) => (json["error"], json["text"]) = (error.Error.ToString(), error.Message);
    public static ServiceException ReadError(Json json) =>
        new(Enum.TryParse(json["error"].AsText, out ServiceError error) ? error : ServiceError.Unavailable, json["text"].AsText);

    public static Json Write(Account? account) => account is null ? Json.Null : Json.Array([account.Id, account.ProviderId, account.DisplayName]);
    public static Account? ReadAccount(Json json) => json.IsNull ? null : new(json[0].AsText, json[1].AsText, json[2].AsText);

    public static Json Write(IEnumerable<Adventure> adventures) =>
        Json.Array(adventures.Select(static one => Json.Array([one.Account, one.Player, one.BestStage])));
    public static Adventure[] ReadAdventures(Json json) => [.. json.Select(static one => new Adventure(one[0].AsText, one[1].AsText, one[2].AsInt))];
}
