/*
 * Draws the extra mana as a row of places and offers the next one for evolution stones. SetInfo
 * redraws everything from the lord's Mana, and the buying itself is left to the action given
 * through Buy. UILordManagement calls Celebrate after a purchase, then SetInfo with the new
 * values.
 */
namespace Emberwild.Game;

/// <summary>How wide the mana bowl of all lords is, and what the next place costs. 648 x 190.</summary>
public sealed class ManaBowl : Panel
{
    /// <summary>
    /// From one place to the next; a place is 3 narrower, which leaves the gap.
    /// </summary>
    private const float Step = 19.6f;

    private readonly Picture drop = new Picture("IconMana").At(68, 90, 92);
    private readonly Label plus = new Label("numberBig") { Colour = "info", Zoom = 0.9f }.At(68, 152, 0.5f), size = new Label("heading").At(626, 32, 1);
    private readonly Picture[] places = [.. Enumerable.Range(0, DragonLordMana.PlusManaMax)
        .Select(static i => new Picture("PipLarge") { Box = Box.At(138 + i * Step, 58, Step - 3, 22) })];
    private readonly PayableButton widen = new(T("UI/LordManagement_ManaUp"), "WidenMana", Look.Blue) { Box = Box.At(138, 104, 488, 62) };

    public ManaBowl() : base("PanelDeep") =>
        Children.Add(
        [
            new Glow("#44ABF0", 0.7f).Around(68, 96, 70, 62), drop, plus,
            new Label("heading", T("UI/LordManagement_Mana")).At(138, 32, 0, 260), size, .. places, widen,
        ]);

    public Action Buy { set => widen.Step = value; }

    public void SetInfo(DragonLord lord)
    {
        int level = lord.Mana.PlusMana, most = lord.Mana.ManaMax;
        bool isFull = lord.IsPlusManaMaxed();
        plus.Words = T("UI/LordManagement_ManaLevel", level);
        size.Text = isFull ? $"{most}" : $"{most}  {Tinted(">", "muted")}  {Tinted(most + 1, "valueNext")}";
        // At level 3, places 0 to 2 are filled, place 3 is pale as the one for sale, and the rest
        // are dark.
        for (int i = 0; i < places.Length; i++) places[i].Colour = i < level ? "mana" : i == level ? "#8FDCFF66" : "night";
        // The price is asked for only while there is a next place.
        if (isFull) widen.SetLock(T("MAX_ELITE_WORD"));
        else widen.SetCost(ItemsData.ITEM_ID_EVOL_STONE_2, lord.GetPlusManaCost());
    }

    public void Celebrate() => drop.Punch(0.2f, 0.4f);
}
