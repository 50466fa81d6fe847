/*
 * Shows how long singletons live: each World has its own, made when Instance is first read, and a
 * destroyed one gives way to a new one. Instance answers for the world that is entered, so each
 * test enters one before it asks. Purse also shows how saved data keeps track of whether it still
 * has to be written.
 */
namespace Emberwild.Game.Tests;

public class SingletonTests
{
    private sealed class Purse : ZelmarData<Purse>
    {
        public int Coins;
        public int Wakes { get; private set; }
        public override string SaveKey => "purse";
        public override string JsonStr => $"{{\"coins\":{Coins}}}";
        public override Task InitializeAsync() => Task.CompletedTask;
        protected override void Init() => Wakes++;
    }

    /// <summary>
    /// IComesWithScene marks a type that has to be placed in the tree. Until then InstanceOrNone
    /// gives null and Instance throws.
    /// </summary>
    private sealed class Window : MonoSingleton<Window>, IComesWithScene;

    private sealed class Ledger : Singleton<Ledger>;

    [Fact]
    public void Each_world_has_its_own_instance_made_when_asked_for()
    {
        using World one = new(), two = new();
        Purse first;
        Ledger ledger;
        using (one.Enter())
        {
            first = Purse.Instance;
            ledger = Ledger.Instance;
            Assert.Same(first, Purse.Instance);
            Assert.Same(ledger, Ledger.Instance);
            // Init ran once, although Instance was read more than once.
            Assert.Equal(1, first.Wakes);
            Assert.Equal("@" + typeof(Purse).FullName, first.Node.Name);
        }
        using (two.Enter())
        {
            Assert.NotSame(first, Purse.Instance);
            Assert.NotSame(ledger, Ledger.Instance);
        }
    }

    [Fact]
    public void The_first_of_two_in_a_scene_stays_and_a_destroyed_one_is_replaced()
    {
        using World world = new();
        using var entered = world.Enter();
        var (first, second) = (new Purse(), new Purse());
        world.Root.Children.Add(new Node("Scene") { Children = { new Node("A") { Components = { first } }, new Node("B") { Components = { second } } } });
        world.Frame();
        Assert.True(first.Exists());
        Assert.False(second.Exists());
        // The second purse goes without ever being woken, so Init never runs for a copy that is
        // not kept.
        Assert.Equal((1, 0), (first.Wakes, second.Wakes));
        Assert.Same(first, Purse.Instance);

        first.Node.Destroy();
        // No frame has run since Destroy, so Instance must stop giving out a destroyed object at
        // once.
        Assert.NotSame(first, Purse.Instance);
    }

    [Fact]
    public void What_comes_with_a_scene_is_never_made_on_demand()
    {
        using World world = new();
        using var entered = world.Enter();
        Assert.Null(Window.InstanceOrNone);
        Assert.Throws<InvalidOperationException>(() => Window.Instance);
        var window = new Window();
        world.Root.Children.Add(new Node { Components = { window } });
        // The window is found as soon as it is in the tree, without waiting for a frame.
        Assert.Same(window, Window.Instance);
    }

    [Fact]
    public void Changes_made_during_a_write_or_lost_by_it_are_written_again()
    {
        using World world = new();
        using var entered = world.Enter();
        var purse = Purse.Instance;
        purse.Coins = 5;
        purse.SaveData();
        // Taking the text for a write clears Modified.
        Assert.Equal("{\"coins\":5}", purse.TakeText());
        Assert.False(purse.Modified);
        // A failed write sets Modified again, otherwise the five coins would count as saved and be
        // lost.
        purse.WriteFailed();
        Assert.True(purse.Modified);
    }
}
