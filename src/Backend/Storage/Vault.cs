using System.Data.Common;
using System.Diagnostics;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Carries out work on the stored documents, each batch as one transaction, and tells the listeners. One thread at a time.</summary>
internal sealed class Vault
{
    private const int Retries = 2, MostWhenShared = 50, Little = 256 << 10;

    /// <summary>Then whoever has come meanwhile has her turn, and before that each house only so much. A slow disk has longer rounds, or it would fall behind.</summary>
    private static readonly TimeSpan ShortRound = TimeSpan.FromMilliseconds(50), LongRound = TimeSpan.FromMilliseconds(200), ShortTurn = ShortRound / 4;

    /// <summary>
    /// A slow disk, another server or a busy computer is nobody's fault here. Only where another program keeps the rows, its work for
    /// somebody shows as a wait.
    /// </summary>
    private readonly TimeSpan longestWait;

    private readonly IRows rows;
    private readonly SteadyClock clock;
    private readonly Faults faults;
    private readonly Action<Notice> notify;
    private readonly Draft draft;
    private readonly Documents documents;
    private ServiceException? broken;

    /// <summary>How long it last took to store a little. Much takes longer, and must not make the next round longer as well.</summary>
    private TimeSpan storing;
    private volatile ServiceException? trouble;

    public Vault(IRows rows, SteadyClock clock, Faults faults, Action<Notice> notify)
    {
        (this.rows, this.clock, this.faults, this.notify) = (rows, clock, faults, notify);
        longestWait = TimeSpan.FromMilliseconds(rows.Server.Length > 0 ? 20 : 0);
        draft = new Draft(rows);
        documents = new Documents(draft, rows.Server);
    }

    /// <summary>Changed and asked only from within an outcome, so that nobody hears of what isn't stored yet.</summary>
    public Watches Watches { get; } = new();

    /// <summary>Why what was to be stored last isn't. Null once anything is stored again. From any thread.</summary>
    public ServiceException? Trouble => trouble;

    public static ServiceException Closed() => new(ServiceError.Unavailable, "The services are closed");

    /// <summary>Also again, after it failed.</summary>
    public void Open()
    {
        TryOpen();
        for (int retries = Retries; broken?.Error == ServiceError.Unavailable && retries > 0; retries--)
        {
            rows.Recover();
            TryOpen();
        }
    }

    private void TryOpen()
    {
        broken = null;
        try
        {
            rows.Open();
            var start = new Job(Start, error => broken = error is null ? null : Explain(error))
            {
                Writes = true, Places = [new Place(Endpoints.Configuration, "")],
            };
            broken = TryCommit([start]) ?? broken;
        }
        catch (Exception e) { broken = Explain(e); }
    }

    private void Start(Documents documents)
    {
        clock.Start(documents.Clock);
        Configuration.Seed(documents);
    }

    /// <returns>what has to wait for the next round</returns>
    public List<Job> Execute(List<Job> jobs)
    {
        if (broken is not null) Open();
        if (broken is not null)
        {
            if (jobs.Exists(static job => job.Writes)) trouble = broken;
            foreach (var job in jobs) job.Tell(broken);
            return [];
        }
        var left = new List<Job>();
        foreach (var group in Divide(jobs))
        {
            if (left.Count > 0) left.AddRange(group);
            else if (TryCommit(group, left) is not null) ExecuteSingly(group);
        }
        rows.Tend();
        return left;
    }

    /// <summary>Ends the pauses between attempts. From any thread.</summary>
    public void HurryUp() => rows.HurryUp();

    public void Close()
    {
        broken = Closed();
        rows.Dispose();
    }

    /// <summary>Other servers wait for whoever writes, and for nobody who only reads.</summary>
    private List<List<Job>> Divide(List<Job> jobs)
    {
        if (rows.Server.Length == 0) return [jobs];
        var groups = new List<List<Job>>();
        foreach (var job in jobs)
        {
            if (groups is not [.., var last] || last.Count == MostWhenShared || last[0].Writes != job.Writes) groups.Add(last = []);
            last.Add(job);
        }
        return groups;
    }

    /// <summary>
    /// After a failure each job gets its own chances, in order: an older value must never come after a newer one. Once one
    /// has waited in vain, the next ones try as often, but without its pauses.
    /// </summary>
    private void ExecuteSingly(List<Job> jobs)
    {
        bool isHopeless = false;
        foreach (var job in jobs)
        {
            var error = TryCommit([job]);
            for (int retries = Retries; error is not null && retries > 0; retries--)
            {
                if (!isHopeless) rows.Recover();
                error = TryCommit([job]);
            }
            isHopeless = error is not null;
            if (error is null) continue;
            if (error.Error == ServiceError.StorageFull && trouble?.Error != ServiceError.StorageFull)
                notify(new Notice(NoticeKind.StorageFull, error.Message));
            if (job.Writes) trouble = error;
            job.Tell(error);
        }
    }

    /// <summary>Returns why nothing was stored, or null once each job knows its outcome.</summary>
    /// <param name="left">takes those for which there was no time</param>
    private ServiceException? TryCommit(List<Job> jobs, List<Job>? left = null)
    {
        var (done, late) = (new List<Job>(), new List<Job>());
        documents.Changes.Clear();
        Place[] places = [.. jobs.SelectMany(static job => job.Places).Distinct()];
        var error = Transact(new Intent(places, jobs.Exists(static job => job.Writes), jobs.Exists(static job => job.Durable)), () =>
        {
            var (all, houses) = (TimeSpan.Zero, new Dictionary<object, TimeSpan>());
            foreach (var job in jobs)
            {
                var spent = houses.GetValueOrDefault(job.House ?? this);
                if (job.House is not null && (all >= AtLeast(ShortRound) || spent >= AtLeast(ShortTurn)))
                {
                    late.Add(job);
                    continue;
                }
                var (took, cost) = Measure(() => Run(job));
                (job.Took, all, houses[job.House ?? this]) = (job.Took + cost, all + took, spent + took);
                done.Add(job);
            }
            if (!draft.IsChanged) return;
            documents.Clock = clock.Save();
            faults.StrikeCommit();
        });
        if (error is not null) return error;

        if (draft.IsChanged) trouble = null;
        foreach (var job in done) job.Tell(job.Error);
        left?.AddRange(late);
        TellListeners();
        return null;
    }

    /// <summary>As long as storing takes, within limits.</summary>
    private TimeSpan AtLeast(TimeSpan shortest) => storing < shortest ? shortest : storing < LongRound ? storing : LongRound;

    private ServiceException? Transact(Intent intent, Action work)
    {
        try
        {
            documents.Begin();
            draft.Begin(intent);
            work();
            long start = Stopwatch.GetTimestamp();
            draft.Commit();
            if (draft.IsChanged) storing = Stopwatch.GetElapsedTime(start) * (Little / (double)Math.Max(draft.Written, Little));
            return null;
        }
        catch (Exception e) when (e is DbException or ServiceException)
        {
            documents.Forget(kept: 0);
            draft.Rollback();
            return Explain(e);
        }
    }

    /// <returns>how long a piece of work took, and how much of that is its own fault</returns>
    private (TimeSpan Took, TimeSpan Cost) Measure(Action work)
    {
        var (start, before) = (Stopwatch.GetTimestamp(), ComputerTime.WorkOfThread());
        work();
        var (took, worked) = (Stopwatch.GetElapsedTime(start), ComputerTime.WorkOfThread() - before);
        return (took, worked + TimeSpan.FromTicks(Math.Clamp((took - worked).Ticks, 0, longestWait.Ticks)));
    }

    private void Run(Job job)
    {
        var (before, kept) = (documents.Changes.Count, documents.Reversals);
        job.Error = null;
        try
        {
            if (!job.Writes) job.Run(documents);
            else draft.AllOrNothing(() =>
            {
                job.Run(documents);
                documents.Finish();
            });
        }
        catch (Exception e) when (e is not DbException)
        {
            documents.Forget(kept);
            documents.Changes.RemoveRange(before, documents.Changes.Count - before);
            job.Error = e as ServiceException ?? new ServiceException(ServiceError.Refused, e.Message, e);
        }
    }

    private void TellListeners()
    {
        var concerned = Watches.Concerned(documents.Changes);
        if (concerned is []) return;
        var error = Transact(new Intent([.. concerned.Select(static watch => watch.At).Distinct()], Writes: false, Durable: false), () =>
        {
            foreach (var watch in concerned) watch.Owe(Measure(() => watch.Refresh(documents)).Cost);
        });
        if (error is null) return;
        foreach (var watch in concerned) watch.Take(Watch.Failure(error));
    }

    private ServiceException Explain(Exception e) => e switch
    {
        ServiceException known => known,
        DbException failure => rows.Explain(failure),
        IOException failure when PrivateFile.HasNoRoom(failure) => new ServiceException(ServiceError.StorageFull, e.Message, e),
        _ => new ServiceException(ServiceError.StorageFailed, e.Message, e),
    };
}
