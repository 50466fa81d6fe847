using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>The built-in community. It answers within the program; the connection belongs to the account that opened it.</summary>
internal sealed class LocalCommunity(LocalBackend backend, Session session, IAccounts accounts) : ICommunityServer
{
    private Line? line;

    public bool IsOpen => line is { IsOpen: true };

    public void Open(string endpoint, Action<string> received, Action<bool> openChanged)
    {
        Close();
        var rules = Uri.TryCreate(endpoint, UriKind.Absolute, out var address) ? backend.FindCommunity(address.Host) : null;
        var opening = line = new Line(rules, accounts.Current?.Id ?? "", received, openChanged);
        session.Post(() =>
        {
            if (opening.HasEnded) return;
            if (rules is null || opening.Account.Length == 0 || backend.Faults.LineIsDown) End(opening);
            else
            {
                opening.IsOpen = true;
                openChanged(true);
            }
        });
    }

    public bool Send(string frame)
    {
        if (line is not { IsOpen: true, Rules: { } rules } open) return false;
        if (backend.Faults.LineIsDown || open.Account != accounts.Current?.Id)
        {
            Close();
            return false;
        }
        session.ServeAsync(documents => rules.Answer(documents, open.Account, frame, backend.ReadClock().Ticks), answers => Tell(open, answers), rules.Places)
            .ContinueWith(_ => session.Post(() => TellFailure(open, frame)), CancellationToken.None,
                TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
        return true;
    }

    public void Close()
    {
        if (line is { HasEnded: false } open) session.Post(() => open.OpenChanged(false));
        if (line is not null) (line.IsOpen, line.HasEnded) = (false, true);
        line = null;
    }

    /// <summary>The neighbours have gone on talking.</summary>
    public void CatchUp()
    {
        if (line is not { IsOpen: true, Rules: { } rules, Account: var account }) return;
        _ = session.ServeAsync(documents =>
        {
            rules.CatchUp(documents, account, backend.ReadClock().Ticks);
            return true;
        }, static _ => { }, rules.Places).ContinueWith(static failed => failed.Exception, TaskScheduler.Default);
    }

    private void End(Line ending)
    {
        ending.HasEnded = true;
        if (line == ending) line = null;
        ending.OpenChanged(false);
    }

    private static void Tell(Line to, IEnumerable<CommunityFrame> answers)
    {
        foreach (var answer in answers)
            if (!to.HasEnded) to.Received(answer.Write());
    }

    /// <summary>Nothing was stored, and whoever waits shall know.</summary>
    private static void TellFailure(Line to, string frame)
    {
        if (CommunityFrame.Read(frame) is { } asked) Tell(to, [Community.Reply(asked.Packet, EPacketResult.INVALID_PACKET)]);
    }

    private sealed record Line(Community? Rules, string Account, Action<string> Received, Action<bool> OpenChanged)
    {
        public bool IsOpen { get; set; }
        public bool HasEnded { get; set; }
    }
}
