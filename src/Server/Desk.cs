using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Reads and stores what one player may. A write that comes again after a cut is known by its number.</summary>
/// <param name="owe">hears how long the records are of which she sends only pieces: all of them is read and stored</param>
internal sealed class Desk(LocalServices services, LocalBackend backend, Seat seat, Action<int> owe)
{
    private const int MostWrites = 1000;

    private readonly LocalDatabases databases = (LocalDatabases)services.Databases;

    public Task<DatabaseAnswer> ReadAsync(string account, DatabaseQuery query)
    {
        Rights.CheckQuery(query);
        return services.Session.ServeAsync(documents =>
        {
            if (Rights.AsksForName(query)) return Names.Find(documents, backend.FindCommunity(Endpoints.Community(Endpoints.Global))!, account, query.Value.AsText);
            Rights.CheckRead(documents, account, query);
            return documents.Find(query);
        }, static _ => { });
    }

    public Task<bool> CheckListeningAsync(string account, DatabaseQuery query, bool children)
    {
        Rights.CheckQuery(query);
        Rights.CheckListening(query, children);
        return services.Session.ServeAsync(documents =>
        {
            Rights.CheckHearing(documents, account, query);
            return true;
        }, static _ => { });
    }

    public Task<bool> OwnsAsync(string account, string id) => services.Session.ServeAsync(documents => Rights.Owns(documents, account, id), static _ => { });
    public Task<bool> IsUsedAsync(UsedCoupon coupon) =>
        !Rights.IsCoupon(coupon) ? Task.FromResult(true) : services.Session.ReadAsync(documents => Coupons.IsUsed(documents, coupon));

    public async Task<Json> WriteAsync(string account, Json question)
    {
        Write[] writes = Wire.ReadWrites(databases, question["writes"]), conditions = Wire.ReadWrites(databases, question["conditions"]);
        UsedCoupon[] coupons = [.. question["coupons"].Select(one => new UsedCoupon(one[0].AsText, account, one[1].AsText))];
        if (account.Length == 0) throw new ServiceException(ServiceError.Refused, "Nobody is signed in");
        if (writes.Length + conditions.Length + coupons.Length > MostWrites || writes.Count(static one => Rights.IsCommunity(one.At.Database)) > 1)
            throw new ServiceException(ServiceError.Refused, "Nobody writes so much at once");
        Write[] all = [.. writes, .. conditions];
        foreach (var one in all) Rights.CheckPlace(one.At);
        Rights.CheckRecords(all);
        var (number, answered, last) = (question["id"].AsLong, question["answered"].AsLong, question["stored"].AsLong);
        return await services.Session.WriteAsync(documents =>
        {
            if (!Receipts.Take(documents, seat, number, answered, last)) return true;
            foreach (var one in conditions) Rights.CheckRead(documents, account, new DatabaseQuery(one.At));
            foreach (var one in writes) Rights.CheckWrite(documents, account, one);
            owe(Rights.Measure(documents, Rights.Gather(documents, all)));
            databases.Store(documents, account, conditions, writes);
            Rights.CheckSizes(documents, account, writes);
            foreach (var one in writes) Names.Note(documents, account, one);
            foreach (var coupon in coupons.Where(Rights.IsCoupon)) Coupons.Note(documents, coupon, backend.ReadClock().Ticks);
            return true;
        }, durable: question["durable"].AsBool, databases: writes.Select(static one => one.At.Database).ToHashSet(),
            places: [Receipts.Of(seat.Name), .. Rights.Of(account, writes), .. databases.PlacesOf(conditions, writes)]);
    }
}
