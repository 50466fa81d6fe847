/*
 * Groups the player's rechargeable tickets, which charge, store and load together by way of All.
 * Each reports a changed Count through Mark, so using or recharging one asks UserData to save.
 */
namespace Emberwild.Game;

public sealed class TicketWallet
{
    public Ticket FreeCommonSummonTicket { get; } = new(5, 5, TimeSpan.FromHours(4), Mark);
    public Ticket FreeRareSummonTicket { get; } = new(1, 1, TimeSpan.FromDays(1), Mark);
    public Ticket AttrStageTicket { get; } = new(5, 5, TimeSpan.FromHours(2), Mark);

    /// <summary>
    /// A ticket must be listed here to be charged and stored. Its property name is its key in
    /// saves, so renaming it loses the stored state.
    /// </summary>
    private IEnumerable<(string Name, Ticket Ticket)> All =>
    [
        (nameof(FreeCommonSummonTicket), FreeCommonSummonTicket),
        (nameof(FreeRareSummonTicket), FreeRareSummonTicket),
        (nameof(AttrStageTicket), AttrStageTicket),
    ];

    private static void Mark() => UserData.Instance.SaveData();

    public void UpdateCharges()
    {
        foreach (var (_, ticket) in All) ticket.UpdateCharge();
    }

    public Json ToJson()
    {
        var json = Json.Object();
        foreach (var (name, ticket) in All) json[name] = ticket.ToJson();
        return json;
    }

    public void FromJson(Json json)
    {
        foreach (var (name, ticket) in All)
            if (json.Has(name)) ticket.FromJson(json[name]);
    }
}
