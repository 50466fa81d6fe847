/*
 * Draws one recipe as a card: the resulting dragon above a pot, three materials below it and the
 * price at the foot. The list hands a recipe to UpdateScrollViewItem, which sets the result first
 * and then the materials with their price. A card can be given another recipe later, so whatever
 * depends on the recipe is set anew each time. A press on the price counts as a press on the card
 * itself, and the page's click handler does the rest.
 */
namespace Emberwild.Game;

/// <summary>A pot, who would come out of it, and what goes in. 300 x 548.</summary>
public sealed class UIDragonMixItem : Button, IScrollViewItem<DragonMixRecipe>
{
    private readonly Widget light = new() { Clips = true, ClipRadius = 18, Box = Box.At(8, 8, 284, 360) };
    private readonly Glow glow = new Glow("", 0.8f).Around(142, 172, 190, 180);
    private readonly Rays rays = new Rays("#FFF3C8", 0.6f).Around(142, 172, 180);
    private readonly SpineForUI dragonSpine = new() { TakesInput = false, High = 168, Room = new(138, 210), Box = Box.At(150, 256) };
    private readonly EffectView bubbles = new("SummonIdlePurple") { Silent = true, Zoom = 0.5f, Box = Box.At(150, 238) };
    private readonly Picture attr = new Picture().At(34, 34, 34), role = new Picture().At(34, 72, 34);
    private readonly Picture rank = new() { Box = Box.Pinned(1, 0, -20, 16, 0, 40) };
    private readonly Label title = new Label("heading") { Zoom = 1.08f }.At(150, 348, 0.5f, 260);
    /// <summary>
    /// Three places of 83, set 88.5 apart, run from 20 to 280, the same width as the price below.
    /// </summary>
    private readonly UIDragonStackItem[] materials =
        [.. Enumerable.Range(0, 3).Select(static i =>
            new UIDragonStackItem { IsPlain = true, TakesInput = false, CountBox = Box.AcrossFoot(2, 26), Box = Box.At(20 + i * 88.5f, 372, 83, 100) })];
    private readonly PayableButton price = new(name: "Mix") { Sound = "", Box = Box.At(20, 480, 260, 52) };

    public UIDragonMixItem()
    {
        // The price has no purchase of its own: it presses the card, so both ways lead to the same
        // question before mixing.
        price.Buy = Press;
        light.Children.Add([glow, rays]);
        Children.Add([light, dragonSpine, bubbles, new Picture("IconMixPot").At(150, 276, 108), attr, role, rank, title, .. materials, price]);
    }

    public void UpdateScrollViewItem(DragonMixRecipe recipe, bool selected)
    {
        price.Name = $"Mix{recipe.MixDragon}";
        SetDragonInfo(DragonsData.Instance.DragonInfoDic[recipe.MixDragon]);
        SetMaterialInfo(recipe);
    }

    private void SetDragonInfo(DragonInfo row)
    {
        // Compares by the order of ERank, so ranks above SS get the same frame and glow as SS.
        bool isTop = row.rank >= ERank.SS;
        Sprite = isTop ? "FrameMIxSS0102" : "FrameMIxS0102";
        glow.Colour = isTop ? "#FF8A2C" : "#D08BFF";
        (attr.Sprite, role.Sprite, rank.Sprite) = (UISpriteName.GetAttrIcon(row.attr, small: false),
            UISpriteName.GetRoleIcon(row.role, small: false), UISpriteName.GetRankIcon(row.rank));
        title.Words = Named(row.name);
        title.Colour = $"name{row.rank}";
        // The result is shown at the Hatch age.
        dragonSpine.ChangeDragonSpineAssetAni(row.code, EEvolution.Hatch, "idle");
    }

    private void SetMaterialInfo(DragonMixRecipe recipe)
    {
        var dragons = DragonsData.Instance;
        for (int i = 0; i < materials.Length; i++)
        {
            // A recipe must list at least as many materials as there are places here, since each
            // place reads its own entry.
            var (id, count) = recipe.Materials[i];
            // When the player has no such dragon, one is made from its table row, so the place
            // still has something to show.
            materials[i].SetDragonInfo(dragons.FindDragonDataById(id) ?? new Dragon(dragons.DragonInfoDic[id]));
            materials[i].SetCost(count);
        }
        bool isReady = dragons.HasMaterials(recipe);
        // Set both ways, so a card that showed a ready recipe goes quiet when it gets one that
        // isn't.
        bubbles.Active = rays.Active = isReady;
        price.SetCost(ECurrency.Gold, DragonsData.GoldForMix(recipe));
        // Tells of missing materials only; gold has no part in isReady.
        if (!isReady) price.SetShortage();
    }
}
