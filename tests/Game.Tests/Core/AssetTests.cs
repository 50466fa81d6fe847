/*
 * Checks what the asset loaders give: an asset under its name, null for an unknown one, and an
 * exception for a table that is missing or cut. Each test makes a world and drives the
 * asynchronous loads with Finish, which runs frames until the task ends.
 */
namespace Emberwild.Game.Tests;

public class AssetTests
{
    [Fact]
    public void Assets_stand_under_their_names_and_unknown_ones_are_nothing()
    {
        using var world = Content.NewWorld();
        Assert.Equal(7, WaveInfo.Parse(world.Finish(() => AssetLoader.LoadWaveDataAsync(7))!).Idx);
        Assert.Equal(3, WaveInfo.Parse(world.Finish(() => AssetLoader.LoadInitialWaveDataAsync(3))!).Idx);
        Assert.NotNull(world.Finish(() => AssetLoader.LoadRiftWaveDataAsync(1)));
        Assert.Null(world.Finish(() => AssetLoader.LoadRiftWaveDataAsync(100)));
        Assert.Null(world.Finish(() => AssetLoader.LoadTextAssetAsync(null)));

        // The number in the name is one higher than the argument: 2 gives _03.
        Assert.Equal("meriselle_03", world.Finish(() => AssetLoader.LoadSkeletonDataAsync("meriselle", 2))!.Name);
        Assert.Equal("huffcap", world.Finish(() => AssetLoader.LoadSkeletonDataByNameAsync("huffcap"))!.Name);
        Assert.Null(world.Finish(() => AssetLoader.LoadSkeletonDataByNameAsync("nobody")));

        Assert.Equal("tori", world.Finish(() => AssetLoader.LoadCharacterTemplateAsync("tori"))!.Make().Name);
        Assert.Equal("Casting", Assert.IsType<EffectView>(world.Finish(() => AssetLoader.LoadEffectTemplateAsync("Casting"))!.Make()).Effect);
        Assert.Null(world.Finish(() => AssetLoader.LoadCharacterTemplateAsync("nobody")));
        Assert.Null(world.Finish(() => AssetLoader.LoadTextureAsync("nothing")));
        // The unknown names asked for above must not count as errors, since null is an ordinary
        // answer there.
        Assert.Equal(0, world.Log.Errors);
    }

    [Fact]
    public void A_picture_loaded_ahead_is_there_at_once_and_goes_when_nobody_wants_it()
    {
        using var world = Content.NewWorld();
        var kept = world.Finish(() => AssetLoader.LoadTextureAsync("Promo1"));
        using var entered = world.Enter();
        // Reads IsLoaded before a frame runs, so a texture that still has to load counts as not
        // there. The canvas is destroyed and a frame run afterwards, so that this picture does not
        // keep the texture for the next call.
        bool IsThere()
        {
            var picture = new Picture("Promo1");
            Node canvas = new Canvas("Screen", DrawOrder.Popups) { Children = { picture } };
            world.Root.Children.Add(canvas);
            bool there = picture.IsLoaded;
            canvas.Destroy();
            world.Frame();
            return there;
        }
        Assert.True(IsThere());
        AssetLoader.Release(kept);
        // Releasing the same texture again must pass without an exception.
        AssetLoader.Release(kept);
        Assert.False(IsThere());
    }

    [Fact]
    public void A_missing_or_cut_table_says_which()
    {
        using var world = Content.NewWorld();
        Assert.Equal(File.ReadLines(GameFiles.Find().Table("TableDragon")).Count() - 1, world.Finish(() => CsvReader.LoadAsync("TableDragon")).Count);
        var fault = Assert.Throws<FileNotFoundException>(() => world.Finish(() => CsvReader.LoadAsync("TableNone")));
        Assert.Contains("TableNone", fault.Message);
        // Replaces the source of texts. The table served here stops in the middle of its last row
        // with no line break behind it, and loading it must throw rather than hand out a shortened
        // name.
        world.Assets.Serve<string>(static address => Task.FromResult(address.Contains("TableHalf") ? "code,name\n1,To" : null));
        Assert.Throws<InvalidDataException>(() => world.Finish(() => CsvReader.LoadAsync("TableHalf")));
    }
}
