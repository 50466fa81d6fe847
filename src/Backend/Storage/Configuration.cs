using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>What the game reads at its start. Empty texts leave its own settings as they are.</summary>
internal static class Configuration
{
    private static readonly (string Node, string Key, Json Value)[] Defaults =
    [
        ("TEST_VERSION", "AD_TEST", 0),
        ("TEST_VERSION", "TEST_LIST", ""),
        ("TEST_VERSION", "TIME_SERVER", Endpoints.Clock(Endpoints.Korea)),
        ("TEST_VERSION", "GLO_TIME_SERVER", Endpoints.Clock(Endpoints.Global)),
        ("TEST_VERSION", "GAME_SERVER", ""),
        ("TEST_VERSION", "LOG_SERVER", ""),
        ("TEST_VERSION", "GLO_LOG_SERVER", ""),
        ("TEST_VERSION", "WHITE_LIST", ""),
        ("TEST_VERSION", "DISCORD_ADDRESS", ""),
        ("AOS_CLIENT_VERSION", "VER", ""),
        ("AOS_CLIENT_VERSION", "DISCONNECT", 0),
        ("AOS_CLIENT_VERSION", "MESSAGE", ""),
        ("AOS_CLIENT_VERSION", "USER_KICK", ""),
    ];

    /// <summary>Adds what is missing and keeps what is there.</summary>
    public static void Seed(Documents documents)
    {
        foreach (var (node, key, value) in Defaults)
            if (!Documents.Exists(documents.Read(Endpoints.Configuration, node, key)))
                documents.Write(Endpoints.Configuration, [node, key], value);
    }
}
