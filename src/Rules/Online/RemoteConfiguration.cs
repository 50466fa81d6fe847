namespace Emberwild.Game;

/// <summary>Which version of the game the operators want, and whether anybody may enter.</summary>
public sealed class RemoteConfiguration
{
    public bool NeedsUpdate { get; private set; }

    /// <summary>1 shuts out everybody who isn't on the white list.</summary>
    public int DisconnectMode { get; private set; }
    public string DisconnectMessage { get; private set; } = "";

    public void TakeVersion(Json json, string appVersion)
    {
        NeedsUpdate = IsUpdateRequired(json["VER"].AsText, appVersion);
        DisconnectMode = json["DISCONNECT"].AsInt;
        DisconnectMessage = json["MESSAGE"].AsText;
    }

    /// <summary>Versions have three numbers; the first that differs decides. Without a server version any game may enter.</summary>
    public static bool IsUpdateRequired(string server, string app)
    {
        if (server.Length == 0) return false;
        string[] wanted = server.Split('.'), own = app.Split('.');
        if (wanted.Length != 3 || own.Length != 3) return true;
        for (int i = 0; i < 3; i++)
        {
            int difference = GameUtils.ParseIntOr(wanted[i], 0).CompareTo(GameUtils.ParseIntOr(own[i], 0));
            if (difference != 0) return difference > 0;
        }
        return false;
    }
}
