using System.Text.Json;
using System.Text.Json.Serialization;

namespace Emberwild.Game;

/// <summary>A document about a part of the adventure. A new one holds how the player stands now; its members are those of the document.</summary>
public abstract class FirestoreDataBase
{
    public DateTimeOffset SaveAt { get; set; } = World.Current.SystemTime();

    /// <summary>
    /// Everything about the player, by the names under which the domains are stored. The game itself only reads the first, to show what
    /// a backup holds. The others are for whoever looks into it without the game: their form stays when that of a store changes.
    /// </summary>
    public static Json All()
    {
        var documents = Json.Object();
        documents[UserData.Instance.SaveKey] = new CloudSaveSummary().ToJson();
        documents[DragonsData.Instance.SaveKey] = new FirestoreDragonsDoc().ToJson();
        documents[DragonLordsData.Instance.SaveKey] = new FirestoreLordsDoc().ToJson();
        documents[DeckData.Instance.SaveKey] = new FirestoreDecksDoc().ToJson();
        documents[StagesData.Instance.SaveKey] = new FirestoreStagesDoc().ToJson();
        documents[ItemsData.Instance.SaveKey] = new FirestoreItemsDoc().ToJson();
        documents[RelicsData.Instance.SaveKey] = new FirestoreRelicsDoc().ToJson();
        documents[QuestsData.Instance.SaveKey] = new FirestoreQuestsDoc().ToJson();
        return documents;
    }

    private Json ToJson() => Json.Parse(JsonSerializer.SerializeToUtf8Bytes(this, GetType(), CloudSaveRecords.Default));

    /// <summary>Records of the map have the id as their key.</summary>
    protected static Dictionary<string, TRecord> Map<T, TRecord>(IEnumerable<KeyValuePair<int, T>> owned, Func<T, TRecord> copy) =>
        owned.ToDictionary(static one => Stored.Text(one.Key), one => copy(one.Value));
}

[JsonSourceGenerationOptions(RespectNullableAnnotations = true)]
[JsonSerializable(typeof(CloudSaveSummary))]
[JsonSerializable(typeof(FirestoreDragonsDoc))]
[JsonSerializable(typeof(FirestoreLordsDoc))]
[JsonSerializable(typeof(FirestoreDecksDoc))]
[JsonSerializable(typeof(FirestoreStagesDoc))]
[JsonSerializable(typeof(FirestoreItemsDoc))]
[JsonSerializable(typeof(FirestoreRelicsDoc))]
[JsonSerializable(typeof(FirestoreQuestsDoc))]
internal sealed partial class CloudSaveRecords : JsonSerializerContext;
