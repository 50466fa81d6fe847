namespace Emberwild.Game;

/// <summary>A document that comes with the game, in each language.</summary>
/// <param name="Title">key of its name</param>
public sealed record PolicyDocument(string Title, string File)
{
    public static readonly PolicyDocument Terms = new("UI/PolicyDesc_Terms", "policy"), Privacy = new("UI/PolicyDesc_Privacy", "personal");

    public Task<string?> LoadAsync() =>
        AssetLoader.LoadTextAssetAsync($"Json/{File}{(BackendClient.Instance.Language == ELanguage.ENG ? "_en" : "")}");
}
