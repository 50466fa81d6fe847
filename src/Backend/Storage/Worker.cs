namespace Emberwild.Backend;

/// <summary>
/// Takes work for the vault and hands it over in order; what gathers while one batch runs becomes the next.
/// With a file it has a thread of its own. In memory the caller does the work, so that tests repeat exactly.
/// </summary>
internal sealed class Worker
{
    private readonly object gate = new();
    private readonly object turn = new();
    private readonly Vault vault;
    private readonly Faults faults;
    private readonly Thread? thread;
    private List<Job> waiting = [];
    private bool working, closing, finished;

    public Worker(Vault vault, Faults faults, bool ownThread)
    {
        this.vault = vault;
        this.faults = faults;
        faults.Released = Wake;
        if (!ownThread)
        {
            vault.Open();
            return;
        }
        thread = new Thread(Loop) { Name = "Save", IsBackground = true };
        thread.Start();
    }

    public void Add(Job job)
    {
        bool closed;
        lock (gate)
        {
            closed = closing;
            if (!closed) waiting.Add(job);
        }
        if (closed) job.Tell(Vault.Closed());
        else Wake();
    }

    public void Discard(object owner, string database)
    {
        List<Job> discarded;
        lock (gate)
        {
            discarded = waiting.FindAll(job => job.Owner == owner && job.Databases.Contains(database));
            waiting.RemoveAll(discarded.Contains);
        }
        foreach (var job in discarded) job.Tell(new OperationCanceledException());
    }

    /// <summary>Waits for all that was handed over, but no longer than the limit. False when the limit came first.</summary>
    public bool Close(TimeSpan limit)
    {
        lock (gate) closing = true;
        vault.HurryUp();
        Wake();
        // Whoever ends it from within an outcome would wait for herself.
        if (thread is null) Finish();
        else if (thread != Thread.CurrentThread) thread.Join(limit);
        lock (gate) return finished;
    }

    private void Wake()
    {
        if (thread is not null)
        {
            lock (gate) Monitor.PulseAll(gate);
            return;
        }
        lock (turn)
        {
            if (working) return; // an answer has asked for more: the loop below takes it up
            working = true;
            try
            {
                while (Take() is { } jobs) Execute(jobs);
            }
            finally { working = false; }
        }
    }

    private void Loop()
    {
        vault.Open();
        while (true)
        {
            lock (gate)
            {
                while (!closing && (waiting.Count == 0 || faults.IsHolding)) Monitor.Wait(gate);
            }
            if (Take() is not { } jobs) break;
            Execute(jobs);
        }
        Finish();
    }

    private void Execute(List<Job> jobs)
    {
        var left = vault.Execute(Turns.Arrange(jobs));
        lock (gate) waiting.InsertRange(0, left);
    }

    private List<Job>? Take()
    {
        lock (gate)
        {
            if (waiting.Count == 0 || (faults.IsHolding && !closing)) return null;
            (var jobs, waiting) = (waiting, []);
            return jobs;
        }
    }

    private void Finish()
    {
        lock (gate)
        {
            if (finished) return;
            finished = true;
        }
        vault.Close();
    }
}
