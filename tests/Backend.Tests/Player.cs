using System.Collections.Concurrent;
using System.Diagnostics;
using Emberwild.Services;

namespace Emberwild.Backend.Tests;

/// <summary>A game reduced to its main thread: answers wait in a queue until the test takes them.</summary>
internal sealed class Player
{
    /// <summary>When the computer has much else to do, even a short answer may take long. Only what never comes takes longer.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    private readonly BlockingCollection<Action> answers = [];

    public Player(LocalBackend backend, string device = "desktop") : this(post => backend.Connect(post, device)) { }

    public Player(Func<Action<Action>, IServices> connect)
    {
        Services = connect(answers.Add);
        Wait(Services.Ready);
    }

    public IServices Services { get; }
    public IAccounts Accounts => Services.Accounts;
    public DatabaseReference Root(string database = "shard") => Services.Databases.Root(database);

    /// <summary>Takes all answers that are there, and more until the task has ended.</summary>
    public void Wait(Task task)
    {
        for (var waited = Stopwatch.StartNew(); !task.IsCompleted;) TakeNext(waited, "No answer came");
        TakeAnswers();
        task.GetAwaiter().GetResult();
    }

    public void Until(Func<bool> holds)
    {
        for (var waited = Stopwatch.StartNew(); !holds();) TakeNext(waited, "It doesn't come about");
    }

    /// <summary>Each lost line is news as well: while a server turns everybody away, some always comes.</summary>
    private void TakeNext(Stopwatch waited, string complaint)
    {
        var left = Patience - waited.Elapsed;
        if (left <= TimeSpan.Zero || !answers.TryTake(out var answer, left)) throw new TimeoutException(complaint);
        answer();
    }

    public T Wait<T>(Task<T> task)
    {
        Wait((Task)task);
        return task.Result;
    }

    public void TakeAnswers()
    {
        while (answers.TryTake(out var answer)) answer();
    }

    public ServiceError Refusal(Task task) => Assert.Throws<ServiceException>(() => Wait(task)).Error;

    public DatabaseAnswer Read(string path, string database = "shard") => Wait(Root(database).Child(path.Split('/')).ReadAsync());
    public void Write(string path, string json, string database = "shard") => Wait(Root(database).Child(path.Split('/')).SetRawAsync(json));
}
