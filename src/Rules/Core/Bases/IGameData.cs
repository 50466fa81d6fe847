namespace Emberwild.Game;

/// <summary>A domain of the game's data: tables, a part of the player's state, or both.</summary>
public interface IGameData
{
    /// <summary>Marks the domain as changed, so that the next save writes it.</summary>
    void SaveData();

    /// <summary>Loads the tables and builds the state of a new player. A fault ends the start of the game.</summary>
    Task InitializeAsync();
}

/// <summary>A domain that is stored for each player.</summary>
public interface IPermanentData : IGameData
{
    string SaveKey { get; }

    /// <summary>The whole state as it is stored.</summary>
    string JsonStr { get; }
    bool Modified { get; set; }

    /// <summary>Something is stored that couldn't be read whole. It is left alone, so nothing new is kept either.</summary>
    bool Unreadable { get; }

    /// <summary>Replaces the state by what was stored.</summary>
    void LoadPermanentDataFromServer(string json);

    /// <summary>The state as it is to be written now. Changes from here on count for the next write.</summary>
    string TakeText();

    /// <summary>What was taken last didn't get stored.</summary>
    void WriteFailed();
}
