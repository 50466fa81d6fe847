/*
 * Shows three incubators as small eggs with the stages they have left, and a round button for
 * automatic hatching. Initialize empties the tally of arrivals and refreshes; Refresh lets
 * AutoHatcher work first and then reads what it left in Hatchery. The arrays filled in the
 * constructor share their index with Hatchery.Incubators. RefreshRedPoint can be called alone, so
 * that the list of arrivals can update just the dot.
 */
namespace Emberwild.Game;

/// <summary>
/// The incubators beside the battle, those that could be filled, and whether that happens by
/// itself. A press on the round mark shows who has come, or switches that on. 280 x 62.
/// </summary>
public sealed class IncubationInfoUI : Button
{
    /// <summary>
    /// Puts the centres at 42, 121 and 200, which leaves the right end to the round button at 259.
    /// </summary>
    private const float Step = 79;

    private readonly LivingEgg[] icons = new LivingEgg[3];
    private readonly Glow[] lights = new Glow[3];
    private readonly Label[] remains = new Label[3];
    private readonly Picture[] invitations = new Picture[3];
    private readonly Picture medal = new("HudMedal") { Box = Box.Centre(0, 38) }, sign = new("IconAuto") { Box = Box.Centre(0, 23) };
    private readonly Label off = new Label("hudSmall", T("UI/Incubation_AutoOff")) { Active = false, Colour = "warn", Zoom = 0.96f }.At(20, 43, 0.5f, 44);
    private readonly RedDot news = new() { Active = false };

    public IncubationInfoUI() : base("PanelGlass", "Incubators")
    {
        Box = Box.At(0, 0, 280, 62);
        Do = OnClickShortCut;
        for (int i = 0; i < icons.Length; i++)
        {
            float middle = 42 + i * Step;
            if (i > 0) Children.Add(new Fill("#7FB9D344") { Box = Box.At(2 + i * Step, 12, 1.5f, 30) });
            Children.Add(
            [
                lights[i] = new Glow("#FFE9A8", 0.9f).Around(middle, 23, 36, 30), icons[i] = new LivingEgg { Box = Box.Around(middle, 23, 38, 38) },
                remains[i] = new Label("hudSmall") { Zoom = 0.96f }.At(middle, 49, 0.5f, 68),
            ]);
            Children.Add(invitations[i] = new Picture("IconPlus") { Active = false }.At(middle, 23, 26));
        }
        Children.Add(new Button(name: "AutoArrivals") { Do = OnClickAuto, Box = Box.Around(259, 28, 40, 44), Children = { medal, sign, off, news } });
    }

    /// <summary>When a battle begins. Who has come before isn't counted any more.</summary>
    public void Initialize()
    {
        AutoHatcher.Instance.AutoGetDragonDic.Clear();
        Refresh();
    }

    /// <summary>After everything that may have changed an egg: opens and lays by itself what there is, then shows it.</summary>
    public void Refresh()
    {
        // Has to come first: it may empty and fill incubators, and all that follows reads their
        // state.
        AutoHatcher.Instance.ProcessAutoHatching();
        Active = ShortcutManager.Instance.CheckCondition(EContents.DragonEggs, showToast: false);
        bool canLay = Hatchery.CanLay;
        for (int i = 0; i < icons.Length; i++)
        {
            // Has to precede the next two steps: the light reads the Ready that is set here, and
            // Invite replaces the "-" written for an empty place.
            Show(Hatchery.Incubators[i], icons[i], remains[i]);
            lights[i].Active = icons[i].Ready;
            Invite(i, canLay && Hatchery.Incubators[i].IsEmpty);
        }
        bool on = UserData.Instance.AutoHatching;
        (medal.Sprite, medal.Opacity, sign.Opacity) = on ? ("HudMedalGold", 1, 1) : ("HudMedal", 0.6f, 0.45f);
        // OnClickAuto reads this flag again to decide where a press leads, so the condition steers
        // more than the label.
        off.Active = !on && UserData.Instance.IsFinishIncubate() && ShortcutManager.Instance.CheckCondition(EContents.AutoHatching, showToast: false);
        RefreshRedPoint();
    }

    private static void Show(Incubation incubator, LivingEgg icon, Label remain)
    {
        var egg = Hatchery.EggIn(incubator);
        icon.Show(egg, incubator.ReadyToIncubate);
        // No egg gives a faint "-", a ready one the word in the good colour, and one with 12
        // stages left a plain 12.
        remain.Words = egg is null ? "-" : icon.Ready ? T("부화가능") : Numbers.Whole(incubator.RemainStage);
        remain.Colour = egg is null ? "faint" : icon.Ready ? "good" : null;
    }

    /// <summary>An egg in the basket could lie there.</summary>
    private void Invite(int place, bool on)
    {
        // Written at each refresh, even if the plus already stands, because Show has just put "-"
        // there.
        if (on) remains[place].Words = T("UI/Incubation_Lay");
        // A plus that stays as it is keeps its motion; without this each refresh would start it
        // again.
        if (on == invitations[place].Active) return;
        invitations[place].Active = on;
        invitations[place].StopMotions();
        if (on) invitations[place].Play("redDot");
    }

    public void RefreshRedPoint() => news.Active = AutoHatcher.Instance.NewDragonList.Count > 0;

    private void OnClickAuto()
    {
        // While the hint stands and nobody new waits, a press leads to where it is switched on.
        // Otherwise the list opens and gets RefreshRedPoint to call when it closes.
        if (off.Active && !news.Active) ShortcutManager.Instance.Open(EContents.AutoHatching);
        else UIAutoHatchingGetList.Show(RefreshRedPoint);
    }

    private static void OnClickShortCut()
    {
        if (ShortcutManager.Instance.CheckCondition(EContents.DragonEggs, showToast: true)) ShortcutManager.Instance.Open(EContents.DragonEggs);
    }
}
