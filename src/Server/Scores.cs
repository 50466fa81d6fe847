using Emberwild.Backend;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// A score counts once the player's own save tells the same. The honest lose none by it: the game saves a moment after each
/// stage, and also whatever came about without a line, by a leap, from a backup or with a developer's tools.
/// </summary>
internal sealed class Scores(LocalServices services)
{
    private readonly Dictionary<EAttr, (int Stage, string Frame)> early = [];
    private IDisposable? save;
    private string? region;

    /// <summary>Which community hears of them. That of the testers takes all.</summary>
    public void Open(string endpoint) =>
        region = new[] { Endpoints.Korea, Endpoints.Global }.FirstOrDefault(one =>
            Uri.TryCreate(endpoint, UriKind.Absolute, out var address) && address.Host == Endpoints.Community(one));

    public async Task TakeAsync(Json score, string frame)
    {
        var (land, stage) = ((EAttr)score["ATTR"].AsInt, score["SCORE"].AsInt);
        if (region is null) services.Community.Send(frame);
        if (region is not { } here || land is < EAttr.Earth or > EAttr.Dark || services.Accounts.Current is not { } account) return;
        early[land] = (stage, frame);
        var at = await services.Session.ReadAsync(documents => Adventures.FindSave(services, documents, here, account.Id));
        save?.Dispose();
        save = at.Listen(Compare);
    }

    private void Compare(DatabaseAnswer record)
    {
        foreach (var (land, (stage, frame)) in early.ToArray())
            if (record.Value["UserStat"][$"HighestStage_{land}"].AsInt >= stage && early.Remove(land)) services.Community.Send(frame);
        if (early.Count == 0) save?.Dispose();
    }
}
