/*
 * Runs 300 small random worlds in which every hook may change the tree it is called from, and
 * checks that no component sees its hooks out of order. Crowd owns the world, all nodes ever made
 * and the budget of deeds; Restless keeps its own record of its life and calls back into Crowd
 * from each hook. A violation throws, reaches the world's log and is kept as the first error.
 * After the frames, the state of each node is compared with what its parent and switches demand.
 */
using Emberwild.Engine;

namespace Emberwild.Engine.Tests;

/// <summary>Everybody makes, destroys, moves and switches others at every moment of their lives, and must still live in order.</summary>
public class RestlessTests
{
    private sealed class Crowd(ulong seed)
    {
        public readonly World World = new(seed);
        /// <summary>
        /// Destroyed nodes stay in here, so later deeds can fall on them too and the final check
        /// covers them.
        /// </summary>
        public readonly List<Node> Nodes = [];
        /// <summary>
        /// Deeds set off hooks, which may do further deeds; this budget is what makes the cascade
        /// end.
        /// </summary>
        public int Deeds = 300;

        /// <summary>
        /// Drawn from the seeded world, so a seed named in a failure repeats the same run.
        /// </summary>
        private RandomSource Chance => World.Looks;

        /// <summary>
        /// The index is drawn without a look at the number of children, so it can lie past the end
        /// of a short list.
        /// </summary>
        public void Add() => Anybody().Children.Insert(Chance.Range(0, 3), Make());

        private Node Make()
        {
            var node = new Node($"{Nodes.Count}") { Active = Chance.Chance(0.8f), Components = { new Restless(this), new Restless(this) } };
            // Listed before a child is made, because the count serves as the next name: a parent
            // "4" gets the child "5".
            Nodes.Add(node);
            if (Chance.Chance(0.4f)) node.Children.Add(Make());
            return node;
        }

        private Node Anybody() => Nodes.Count == 0 || Chance.Chance(0.2f) ? World.Root : Chance.Pick(Nodes);

        public void DoSomething()
        {
            if (Deeds <= 0 || !Chance.Chance(0.3f)) return;
            // Counted before the deed, since the deed itself may come back here through the hooks
            // it calls.
            Deeds--;
            Node one = Chance.Pick(Nodes), other = Anybody();
            switch (Chance.Range(0, 8))
            {
                case 0: Add(); break;
                case 1: one.Destroy(); break;
                case 2: case 3: one.Active = !one.Active; break;
                case 4: one.Components[0].Enabled = !one.Components[0].Enabled; break;
                case 5 when one.Parent is { } parent: parent.Children.Move(one, Chance.Range(0, 4)); break;
                // Also reached by case 5 when the node has no parent. A node must not go into
                // itself or its own descendants, or the tree would become a ring.
                default: if (other.World is not null && !IsWithin(other, one)) one.PutInto(other, Chance.Range(-1, 3)); break;
            }
        }

        /// <summary>
        /// Climbs from node to the top; a node counts as within itself.
        /// </summary>
        private static bool IsWithin(Node? node, Node around)
        {
            while (node is not null && node != around) node = node.Parent;
            return node is not null;
        }
    }

    private sealed class Restless(Crowd crowd) : Component, IUpdate, IFixedUpdate, ILateUpdate
    {
        /// <summary>
        /// The record is changed inside the conditions below, before Live is called, so hooks set
        /// off by a deed already see the new state. In WhenDisabled, !(On = false) is true every
        /// time and only serves to set it.
        /// </summary>
        private bool woken, started;

        public bool On { get; private set; }
        public bool Gone { get; private set; }

        private void Live(bool rightly)
        {
            if (!rightly) throw new InvalidOperationException($"Out of order: woken {woken}, on {On}, started {started}, gone {Gone}, destroyed {Node.Destroyed}");
            crowd.DoSomething();
        }

        protected override void Wake() => Live(!woken && (woken = true) && !On && !Gone);
        protected override void WhenEnabled() => Live(woken && !On && (On = true) && !Gone);
        protected override void Start() => Live(On && !started && (started = true));
        public void FixedUpdate() => Update();
        public void LateUpdate() => Update();
        public void Update() => Live(On && started && !Node.Destroyed);
        protected override void WhenDisabled() => Live(On && !(On = false) && !Gone);
        protected override void WhenDestroyed() => Live(woken && !On && !Gone && (Gone = true));
    }

    [Fact]
    public void Life_stays_in_order_whatever_the_hooks_do()
    {
        for (ulong seed = 1; seed <= 300; seed++)
        {
            var crowd = new Crowd(seed);
            string? error = null;
            // Keeps the first message only, as later ones may be mere consequences.
            crowd.World.Log.Written += (_, text) => error ??= text;
            using (crowd.World.Enter())
                for (int i = 0; i < 6; i++) crowd.Add();
            for (int i = 0; i < 40; i++) crowd.World.Frame();
            Assert.True(error is null, $"Seed {seed}: {error}");
            foreach (var node in crowd.Nodes)
            {
                // Recomputed from the node's own switch, its world and its parent, and not from
                // the history of deeds.
                bool lives = node is { Active: true, World: not null, Parent.Live: true };
                Assert.True(node.Live == lives, $"Seed {seed}: {node} lives {node.Live}");
                foreach (var one in node.Components.Cast<Restless>())
                    Assert.True(one.On == (lives && one.Enabled) && (!one.Gone || node is { Destroyed: true, World: null }), $"Seed {seed}: {one} is on {one.On}, gone {one.Gone}");
            }
        }
    }
}
