/*
 * Draws one evolution of a dragon above a pedestal that carries its grade and name. The
 * constructor fixes age, size and place; SetDragonInfo then compares the dragon's Evol with that
 * age to choose between passed, current and still locked, and loads the figure.
 */
namespace Emberwild.Game;

/// <summary>One age of a dragon on its pedestal. Those to come are still shadows, and so is whoever hasn't been met.</summary>
public sealed class UIDragonEvolutionItem : Panel
{
    /// <summary>
    /// Indexed by the age's number, so there must be one entry for each age in use.
    /// </summary>
    private static readonly (float High, float Reach)[] Sizes = [(152, 116), (196, 122), (250, 150)];

    private readonly EEvolution age;
    private readonly Glow light;
    private readonly SpineForUI figure;
    private readonly Picture locker;
    private readonly Label title;

    /// <param name="x">its middle</param>
    /// <param name="floor">where the dragon stands; the pedestals end on one line</param>
    public UIDragonEvolutionItem(EEvolution age, float x, float floor, float wide) : base("PanelDeep")
    {
        const float foot = 336;
        // The top moves with floor but the bottom stays at 336: a floor of 200 gives a top of 194
        // and a height of 142.
        float high = foot - floor + 6, middle = wide / 2, line = (high + 6) / 2;
        this.age = age;
        Box = Box.At(x - middle, floor - 6, wide, high);
        light = new Glow("#62B4FF", 0.6f).Around(middle, -84, 110, 110);
        figure = new() { High = Sizes[(int)age].High, Room = new(Sizes[(int)age].Reach, 250), Box = Box.At(middle, 2) };
        // Box starts at floor - 6, so the lock ends up at height 160 whatever the floor is.
        locker = new Picture("IconLock").At(middle + 22, 166 - floor, 50);
        title = new("label", Words.From(() => EnumUtils.ToLocalizedString(age)));
        Children.Add(
        [
            light, new Glow("#07152A", 0.7f).Around(middle, -2, 62, 13), figure, locker,
            new Row
            {
                Gap = Space.Small, Along = 0.5f, Box = Box.Around(middle, line, wide - 16, 30),
                Children = { new Picture(UISpriteName.GetGradeIcon(age)) { Box = Box.At(0, 0, 0, 30) }, title },
            },
        ]);
    }

    public void SetDragonInfo(Dragon dragon)
    {
        bool isNow = dragon.Evol == age, isLocked = dragon.Evol < age;
        Sprite = isNow ? "ListRowSelected" : "PanelDeep";
        title.Colour = isNow ? "goldLight" : isLocked ? "muted" : null;
        light.Active = isNow;
        locker.Active = figure.IsStill = isLocked;
        // A reached age of a dragon not owned is a shadow too, but without lock and not held
        // still.
        if (isLocked || !DragonsData.Instance.ExistDragon(dragon.Id)) figure.SetSilhouette();
        else figure.SetNormal();
        figure.ChangeDragonSpineAssetAni(dragon.Code, age, "idle");
    }
}
