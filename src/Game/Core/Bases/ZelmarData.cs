namespace Emberwild.Game;

/// <summary>
/// The one owner of a domain of data. Whoever changes the player's state calls <see cref="SaveData"/>;
/// the next save takes the text of every domain that is marked.
/// </summary>
public abstract class ZelmarData<T> : MonoSingleton<T>, IGameData where T : ZelmarData<T>, new()
{
    /// <summary>Under which name the domain is stored. Empty when it holds tables only.</summary>
    public abstract string SaveKey { get; }

    /// <summary>The whole state, built anew at every reading.</summary>
    public abstract string JsonStr { get; }

    /// <summary>Changed since it was last taken for a write.</summary>
    public abstract bool Modifiyer { get; set; }

    public abstract Task InitializeAsync();

    public void SaveData() => Modifiyer = true;

    public void ClearData() { }

    public string TakeText()
    {
        string text = JsonStr;
        Modifiyer = false;
        return text;
    }

    public void WriteFailed() => Modifiyer = true;
}
