using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>The invitation that leads to this server, wherever its computer is just now. The servers that share its world know the same one.</summary>
internal sealed class Signpost
{
    private readonly LocalBackend backend;
    private readonly Options options;
    private readonly Doorkeeper doorkeeper;
    private readonly Whereabouts whereabouts;
    private Invitation way;
    private Invitation? announced;

    private Signpost(LocalBackend backend, Options options, Identity identity, Doorkeeper doorkeeper, int port, Invitation? former)
    {
        (this.backend, this.options, this.doorkeeper, whereabouts) = (backend, options, doorkeeper, new Whereabouts(options, former?.Host));
        way = new Invitation(whereabouts.Host, port, identity.Fingerprint, identity.Word);
        if (former is not null && (former.Host, former.Port) != (way.Host, port)) Former = former;
    }

    /// <summary>The word in it changes when somebody is sent away.</summary>
    public Invitation Invitation => way with { Word = doorkeeper.Word };

    /// <summary>Where the server was when it was last open, if friends have to look elsewhere now.</summary>
    public Invitation? Former { get; }

    /// <summary>Who doesn't find in by the invitation, if that can be told.</summary>
    public string? Limit => whereabouts.Limit();

    public static async Task<Signpost> PutUpAsync(LocalServices services, LocalBackend backend, Options options, Identity identity, Doorkeeper doorkeeper, int port)
    {
        var signpost = new Signpost(backend, options, identity, doorkeeper, port, await Addresses.FindAsync(services, backend.Server));
        await signpost.AnnounceAsync(services);
        return signpost;
    }

    /// <summary>The network may give this computer another number at any time. What couldn't be announced is tried again.</summary>
    public async Task FollowAsync(LocalServices services, Action<Notice> tell)
    {
        if (whereabouts.Look())
        {
            way = way with { Host = whereabouts.Host };
            tell(new Notice(NoticeKind.Moved, $"{Invitation}"));
        }
        if (way == announced && backend.Trouble is null) return;
        try { await AnnounceAsync(services); }
        catch (ServiceException) { }
    }

    private async Task AnnounceAsync(LocalServices services)
    {
        var invitation = way;
        await Addresses.AnnounceAsync(services, backend.Server, options.Holds, invitation);
        announced = invitation;
    }
}
