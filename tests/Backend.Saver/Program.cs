using Emberwild.Backend;
using Emberwild.Services;

// Saves without a pause until somebody kills it: FILE FIRST-NUMBER. Each save writes one number to three places
// of two databases. A number is printed once its save is reported as done.
using var backend = LocalBackend.Open(args[0]);
var databases = backend.Connect(action => action()).Databases;
var shard = databases.Root("shard");
string filling = new('x', 5000);

for (int number = int.Parse(args[1]); ; number++)
{
    var record = Json.Object();
    record["number"] = number;
    record["filling"] = filling;
    var batch = new WriteBatch { Durable = number % 10 == 0 };
    batch.Set(shard.Child("userdatas", "ann"), record);
    batch.Set(shard.Child("dragons", "ann", "number"), number);
    batch.Set(databases.Root("login").Child("LOGIN", "ann", "1"), record);

    int saved = number;
    var save = databases.WriteAsync(batch).ContinueWith(done =>
    {
        if (done.IsCompletedSuccessfully) Console.WriteLine(saved);
    }, TaskContinuationOptions.ExecuteSynchronously);
    if (number % 4 == 0) await save;
}
