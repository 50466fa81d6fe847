/*
 * Shows either the details of one stack of eggs or a request to choose one. The constructor builds
 * both as the siblings page and question, and SetInfo switches between them, so that one is active
 * at a time. The buttons call the actions given to the constructor without naming an egg, so the
 * owner has to know which one it showed last.
 */
namespace Emberwild.Game;

/// <summary>All about the eggs that were chosen in the basket, and what can be done with them. 648 x 224.</summary>
public sealed class EggInfoUI : Panel
{
    /// <summary>
    /// Starts hidden, so the request to choose stands until SetInfo gets an egg.
    /// </summary>
    private readonly Widget page = new() { Active = false };
    private readonly Widget question = new()
    {
        Children =
        {
            new Picture("IconEgg") { Opacity = 0.25f }.At(112, 112, 124),
            new Label("heading", T("UI/Incubation_Choose")) { Align = 0.5f, Colour = "muted", Box = Box.Fill(158, 0, 20) },
        },
    };
    private readonly Picture icon = new Picture().At(78, 86, 124);
    private readonly Label count = new Label("number").At(78, 164, 0.5f, 130), stages = new("number") { Colour = "goldLight" };
    private readonly RankedName name = new("heading") { Box = Box.At(158, 14, 320, 32) };
    private readonly Label desc = new("body") { Box = Box.At(160, 46, 470, 36) }, odds = new Label("caption") { Colour = "cream" }.At(204, 105, 0, 420);
    private readonly Picture isAuto = new("CheckOn") { Active = false, Box = Box.AroundPin(1, 0, -6, 6, 0, 30) };

    public EggInfoUI(Action startIncubate, Action autoHatch) : base("PanelDeep")
    {
        page.Children.Add(
        [
            new Glow("#FFE27A", 0.7f).Around(78, 90, 84, 80), icon, count, name, desc,
            new Row
            {
                Gap = 10, Along = 1, Box = Box.At(470, 14, 160, 32),
                Children = { new Label("labelSmall", T("UI/Incubation_Remaining")) { Colour = "muted" }, stages },
            },
            new Panel("SubTab") { Box = Box.At(158, 84, 474, 42) }, new Picture("IconMenuDragon").At(182, 104, 30), odds,
            new ActionButton(Look.Blue, T("UI/Incubation_Auto"), "IconAuto", "AutoHatch")
            {
                Do = autoHatch, Box = Box.At(158, 148, 212, 60), Children = { isAuto },
            },
            new ActionButton(Look.Gold, T("UI/Incubation_Start"), "IconMenuIncubation", "StartIncubate")
            {
                Do = startIncubate, Box = Box.At(384, 148, 246, 60),
            },
        ]);
        Children.Add([page, question]);
    }

    /// <summary>Without eggs it asks which to choose.</summary>
    public void SetInfo(DragonEgg? egg)
    {
        page.Active = egg is not null;
        question.Active = egg is null;
        // The previous egg's values stay in the hidden page; the next egg overwrites them all.
        if (egg is null) return;
        var row = egg.TableInfo;
        icon.Sprite = row.LargeIcon;
        count.Words = T("UI/Common_Count", Numbers.Whole(egg.Cnt));
        name.Show(row.EggGrade, Named(row.name));
        (desc.Words, odds.Words) = (Named(row.desc), Words.From(() => row.Odds));
        // The kind's full number of stages, since nothing counts down in the basket; an egg in an
        // incubator shows its RemainStage instead.
        stages.Text = Numbers.Whole(row.HatchingStage);
        // Read from the saved choice at this moment, so a later change of that choice shows only
        // after another SetInfo.
        isAuto.Active = UserData.Instance.AutoHatchingEggID == egg.Id;
    }
}
