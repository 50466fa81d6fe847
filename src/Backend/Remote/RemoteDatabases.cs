/*
 * Turns each database request into a JSON question, sends it down the line that ServerLines picks
 * for the database, and turns the reply into a task result or a callback. Reads and writes are
 * asked once. Listeners are registered with the line, which repeats their question on every new
 * connection, so both kinds of listener compare what arrives with what they last told. Replies
 * come through the mailbox on the game's thread, which is why the shared fields have no locks.
 */
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Databases of one or several servers. A write that isn't answered yet outlives the line, and is never stored twice.</summary>
internal sealed class RemoteDatabases(ServerLines lines, LocalCoupons coupons, Func<long> now) : IDatabases
{
    /// <summary>
    /// Writes without an outcome yet, kept so that DiscardWrites can find them. Both callbacks of
    /// WriteAsync take their entry out.
    /// </summary>
    private readonly Dictionary<ServerLine.Question, (ServerLine Line, WriteBatch Batch)> writing = [];
    /// <summary>
    /// Keys keep rising even if the clock stands still or goes back: after 500, a clock at 480
    /// gives 501. Sixteen padded hex digits make text order equal number order.
    /// </summary>
    private long lastKey;

    public Task<DatabaseAnswer> ReadAsync(DatabaseQuery query)
    {
        if (!query.At.IsValid) return Task.FromResult(Watch.Failure(LocalDatabases.Refusal(query.At)));
        var answer = new TaskCompletionSource<DatabaseAnswer>();
        // With waits false the question fails when the line is lost or after twice the line's
        // patience, 20 seconds. That failure becomes an answer, so the task itself doesn't fault.
        lines.To(query.At.Database).Ask(Question("read", query), json => answer.SetResult(Wire.ReadAnswer(json)),
            error => answer.SetResult(Watch.Failure(error)), waits: false);
        return answer.Task;
    }

    public Task WriteAsync(WriteBatch batch)
    {
        if (batch.Writes.Concat(batch.Conditions).FirstOrDefault(static one => !one.At.IsValid) is { At: { } wrong })
            return Task.FromException(LocalDatabases.Refusal(wrong));
        var used = coupons.UsedWith(batch.Writes);
        // The first write picks the line for the whole batch, or the first condition if there are
        // no writes.
        var line = lines.To(batch.Writes.Concat(batch.Conditions).Select(static one => one.At.Database).FirstOrDefault(""));
        // Everything must be set before Ask, which turns the question into bytes once and sends
        // the same bytes again after a cut.
        var question = Wire.Ask("write");
        (question["writes"], question["conditions"]) = (Wire.Write(batch.Writes), Wire.Write(batch.Conditions));
        (question["durable"], question["answered"], question["stored"]) = (batch.Durable, line.Answered, line.Stored);
        if (used.Length > 0) question["coupons"] = Json.Array(used.Select(static one => Json.Array([one.Endpoint, one.Number])));

        var written = new TaskCompletionSource();
        ServerLine.Question asked = null!;
        asked = line.Ask(question, _ =>
        {
            writing.Remove(asked);
            line.NoteStored(asked);
            written.SetResult();
        }, error =>
        {
            writing.Remove(asked);
            coupons.Return(used);
            if (error is OperationCanceledException) written.SetCanceled();
            else written.SetException(error);
        }, waits: true);
        writing.Add(asked, (line, batch));
        return written.Task;
    }

    /// <summary>What was sent may be stored already, so its answer is waited for.</summary>
    public void DiscardWrites(string database)
    {
        // Drop runs the failure callback at once, which changes the dictionary, hence the copy. A
        // batch that also writes to other databases is dropped whole.
        foreach (var (question, (line, batch)) in writing.ToArray())
            if (!question.Sent && batch.Writes.Any(write => write.At.Database == database)) line.Drop(question, new OperationCanceledException());
    }

    public IDisposable Listen(DatabaseQuery query, Action<DatabaseAnswer> changed)
    {
        (DatabaseOutcome, string)? told = null;
        return new Ear(lines.To(query.At.Database), Question("listen", query), message =>
        {
            var answer = Wire.ReadAnswer(message["answer"]);
            // After a cut the server says again what is known already.
            if (told == (answer.Outcome, answer.Text)) return;
            // Noted before the callback, so that a repeated answer is compared with the newest
            // one.
            told = (answer.Outcome, answer.Text);
            changed(answer);
        });
    }

    public IDisposable ListenToChildren(DatabaseQuery query, Action<ChildEvent> changed) =>
        new Ear(lines.To(query.At.Database), Question("children", query), new Children(changed).Take);

    /// <summary>Sorts after those that any computer has made before, as exactly as the server's clock is known.</summary>
    public string NewKey() => $"{lastKey = Math.Max(lastKey + 1, now()):x16}";

    private static Json Question(string what, DatabaseQuery query)
    {
        var question = Wire.Ask(what);
        Wire.Write(question, query);
        return question;
    }

    private sealed class Ear : IDisposable
    {
        private readonly ServerLine line;
        private readonly long id;

        public Ear(ServerLine line, Json question, Action<Json> told) => (this.line, id) = (line, line.Listen(question, told));
        public void Dispose() => line.EndListening(id);
    }

    /// <summary>The server begins with all children there are. After a cut only what differs is told.</summary>
    private sealed class Children(Action<ChildEvent> changed)
    {
        /// <summary>
        /// Each child's value as text, to detect changes and to hand the last value along with a
        /// removal.
        /// </summary>
        private readonly OrderedDictionary<string, string> told = [];

        public void Take(Json message)
        {
            if (message.Has("all")) Replace(message["all"]);
            else Tell((ChildChange)message["change"].AsInt, message["key"].AsText, message["value"]);
        }

        private void Replace(Json all)
        {
            // If a=1 and b=2 were told and b=3 and c=4 arrive, this tells a removed with 1, then b
            // changed and c added. Tell alters the dictionary, so the loop needs a copy.
            foreach (var (key, text) in told.ToArray())
                if (!all.Has(key)) Tell(ChildChange.Removed, key, Json.Parse(text));
            foreach (var (key, value) in all.Members)
            {
                if (!told.TryGetValue(key, out string? text)) Tell(ChildChange.Added, key, value);
                else if (text != value.ToString()) Tell(ChildChange.Changed, key, value);
            }
        }

        private void Tell(ChildChange change, string key, Json value)
        {
            if (change == ChildChange.Removed) told.Remove(key);
            else told[key] = value.ToString();
            changed(new ChildEvent(change, key, value));
        }
    }
}
