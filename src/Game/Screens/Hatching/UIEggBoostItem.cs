/*
 * Shows one kind of hatching helper as a row with a button to use it. The constructor lays out
 * what depends on the table row alone; Initialize sets the incubator, and Refresh then compares
 * its egg and the number owned with the helper. Initialize has to come before Refresh and
 * Hindrance, since both look into that incubator. The row spends nothing itself but hands itself
 * to the use callback.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>A kind of hatching helper: which eggs it suits, how much it takes off, how many there are. 496 x 118.</summary>
public sealed class UIEggBoostItem : Panel
{
    private readonly Picture icon;
    private readonly Label count = new Label("number").At(56, 98, 0.5f), amount;
    private readonly Panel lockObject = new("CardShade") { Opacity = 0.5f, Box = Box.Fill(4, 4, 4, 4) };
    private readonly Picture lockSign = new Picture("IconLock").At(56, 52, 42);
    private readonly ActionButton btnUse;
    private Incubation incubator = null!;

    public UIEggBoostItem(EggBoostItemInfo row, Action<UIEggBoostItem> use) : base("ListRow")
    {
        (BoostInfo, Box) = (row, Box.At(0, 0, 496, 118));
        // EAttr.None among the attributes means any egg will do, so one sign with a caption
        // replaces the separate icons.
        bool suitsAll = row.UsableAttrs.Contains(EAttr.None);
        Children.Add(
        [
            new Glow("#FFE3A0", 0.4f).Around(56, 56, 50, 46), icon = new Picture(row.BoostIcon).At(56, 52, 82), count,
            new Label("label", Named(row.name)).At(112, 26, 0, 220),
            amount = new Label("label", T("UI/IncubationIng_BoostAmount", row.DecreaseValue)).At(112, 54, 0, 220),
        ]);
        if (suitsAll)
            Children.Add(
            [
                new Picture("IconBigAttrAll").At(125, 88, 30), new Label("caption", T("UI/IncubationIng_AnyEgg")) { Colour = "creamSoft" }.At(146, 88, 0, 150),
            ]);
        else for (int i = 0; i < row.UsableAttrs.Length; i++)
            Children.Add(new Picture(UISpriteName.GetAttrIcon(row.UsableAttrs[i], small: false)).At(125 + i * 36, 88, 30));
        // Do and Refuse end in the same callback, so a call doesn't mean that the helper can be
        // used; the receiver can tell the cases apart by Hindrance.
        btnUse = new ActionButton(Look.Blue, T("UI/IncubationIng_Use"), name: $"Use{row.id}")
        {
            Do = () => use(this), Refuse = () => use(this), Box = Box.At(348, 34, 130, 50),
        };
        Children.Add([lockObject, lockSign, btnUse]);
    }

    public EggBoostItemInfo BoostInfo { get; }

    public Vector2 IconOnScreen => icon.CentreOnScreen;

    /// <summary>0 for one that can be used, 1 for one that is used up, 2 for one that suits other eggs.</summary>
    public int Hindrance => !Suits ? 2 : Owned < 1 ? 1 : 0;

    /// <summary>
    /// An empty incubator suits no helper, so Hindrance is then 2, however many are owned.
    /// </summary>
    private bool Suits => Hatchery.EggIn(incubator) is { } egg && Hatchery.Suits(BoostInfo, egg);
    private int Owned => ItemsData.Instance.GetItemCount(BoostInfo.id);

    public void Initialize(Incubation slot) => incubator = slot;

    public void Refresh()
    {
        // Both properties are worked out at each read; taking them once keeps colours, lock and
        // button in agreement.
        bool suits = Suits;
        int owned = Owned;
        (count.Words, count.Colour) = (T("UI/Common_Count", Numbers.Whole(owned)), owned > 0 ? null : "bad");
        amount.Colour = suits ? "good" : "faint";
        // Either obstacle fades the icon, but the lock stands only for an egg that doesn't suit.
        // With a fitting egg and none owned, the icon is faint and the button disabled, without a
        // lock.
        icon.Opacity = suits && owned > 0 ? 1 : 0.55f;
        lockObject.Active = lockSign.Active = !suits;
        // True in just the cases where Hindrance isn't 0.
        btnUse.Disabled = !suits || owned < 1;
    }
}
