namespace Emberwild.Game;

/// <summary>
/// The one owner of a domain of data. Whoever changes the player's state calls <see cref="SaveData"/>;
/// the next save takes the text of every domain that is marked.
/// </summary>
public abstract class ZelmarData<T> : MonoSingleton<T>, IGameData where T : ZelmarData<T>, new()
{
    private bool changed;

    /// <summary>Under which name the domain is stored. Empty when it holds tables only.</summary>
    public virtual string SaveKey => "";

    /// <summary>The whole state, built anew at every reading.</summary>
    public virtual string JsonStr => "";

    /// <summary>
    /// Changed since it was last taken for a write. Never while what is stored couldn't be read:
    /// then that is the player's only true copy, and must not be written over.
    /// </summary>
    public bool Modified
    {
        get => changed && !Unreadable;
        set => changed = value;
    }

    /// <summary>Something is stored for the player that couldn't be read whole.</summary>
    public bool Unreadable { get; private set; }

    public abstract Task InitializeAsync();

    /// <summary>Takes over the state of a stored document, or fails.</summary>
    protected virtual void Read(Json stored) { }

    public void LoadPermanentDataFromServer(string json)
    {
        try
        {
            var stored = Json.Parse(json);
            if (stored.Kind != JsonKind.Object) throw new FormatException("The document is no object.");
            Read(stored);
            Unreadable = false;
        }
        catch (Exception e)
        {
            Unreadable = true;
            World.Log.Error($"The stored {SaveKey} can't be read and are left as they are", e);
            World.Find<Preferences>()?.Set("Unreadable/" + SaveKey, json);
        }
    }

    public void SaveData() => Modified = true;

    /// <summary>
    /// For whoever takes a price or gives a reward, anywhere in that step: once the frame is over, all that it has marked goes
    /// into one save. So screens have nothing to save after a purchase.
    /// </summary>
    public void SaveStep()
    {
        SaveData();
        IRunningGame.Current?.SaveStep();
    }

    public string TakeText()
    {
        string text = JsonStr;
        Modified = false;
        return text;
    }

    public void WriteFailed() => Modified = true;
}
