using System.Collections.Concurrent;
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
        while (!task.IsCompleted)
        {
            if (!answers.TryTake(out var answer, Patience)) throw new TimeoutException("No answer came");
            answer();
        }
        TakeAnswers();
        task.GetAwaiter().GetResult();
    }

    public void Until(Func<bool> holds)
    {
        while (!holds())
        {
            if (!answers.TryTake(out var answer, Patience)) throw new TimeoutException("It doesn't come about");
            answer();
        }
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
