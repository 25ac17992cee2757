using Gildbrook.Engine.Chance;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tests.Scenes;

/// <summary>
/// Callbacks add, move, hide, keep and destroy objects at random. Each component must still get its callbacks in order.
/// </summary>
public sealed class TreeStormTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Every_component_lives_in_order(ulong seed)
    {
        var storm = new Storm(seed);
        using (var app = new App())
        {
            app.Scenes.Register("Next", () => storm.Add(3));
            for (int i = 0; i < 2000; i++)
            {
                storm.Rage(3);
                if (i % 100 == 99)
                    app.Scenes.Load("Next");
                app.Tick();
                storm.Check();
            }

            Assert.Equal(0, app.Log.ErrorCount);
        }

        Assert.True(storm.Leaves.Count > 1000);
        Assert.All(storm.Leaves, static leaf => Assert.True(leaf.State is "" or "destroyed", leaf.State));
    }

    private sealed class Storm(ulong seed)
    {
        private readonly RandomStream _random = new(seed);
        private readonly List<Leaf> _living = [];
        private int _depth;

        public List<Leaf> Leaves { get; } = [];

        public void Add(int count)
        {
            for (int i = 0; i < count; i++)
                Tree(_random.Next(3));
        }

        /// <summary>Performs random actions. Their callbacks call this method again, up to a limited depth.</summary>
        public void Rage(int actions)
        {
            if (_depth > 3)
                return;

            _depth++;
            for (int i = 0; i < actions; i++)
                Act();
            _depth--;
        }

        public void Check()
        {
            _living.RemoveAll(static leaf => leaf.IsMissing() || !IsInScene(leaf.Object));
            foreach (Leaf leaf in _living)
            {
                bool shouldRun = leaf.Object.IsActive && leaf.Enabled;
                Assert.Equal((shouldRun, shouldRun), (leaf.IsRunning, leaf.State == "enabled"));
                if (leaf.Object.Parent is { } parent)
                    Assert.Contains(leaf.Object, parent.Children);
            }
        }

        private SceneObject Tree(int depth)
        {
            var item = new SceneObject("Leaf");
            var leaf = new Leaf(this);
            Leaves.Add(leaf);
            _living.Add(leaf);
            item.Add(leaf);
            for (int i = 0; i < depth; i++)
                item.Add(Tree(depth - 1));
            if (_random.Next(4) == 0)
                item.Hide();
            return item;
        }

        /// <summary>
        /// Returns one of the newest objects. Objects outside the scene are excluded, because they would never be
        /// destroyed.
        /// </summary>
        private SceneObject Any()
        {
            SceneObject item = Leaves[_random.Next(Math.Max(Leaves.Count - 40, 0), Leaves.Count)].Object;
            return item.IsMissing() || IsInScene(item) ? item : SceneObject.Spawn("Bare");
        }

        private static bool IsInScene(SceneObject item)
        {
            while (item.Parent is { } parent)
                item = parent;
            return App.Current.Scenes.Current.Roots.Contains(item) || App.Current.Scenes.Kept.Roots.Contains(item);
        }

        private static void Orphan(SceneObject item)
        {
            foreach (SceneObject child in item.Children.ToArray())
                child.MoveTo(null, keepWorldPlace: true);
        }

        private void Act()
        {
            if (Leaves.Count == 0)
                App.Current.Scenes.Add(Tree(2));

            SceneObject item = Any();
            bool isCrowded = _living.Count > 100;
            switch (_random.Next(isCrowded ? 2 : 0, 12))
            {
                case 0: App.Current.Scenes.Add(Tree(2)); break;
                case 1: item.Add(Tree(1)); break;
                case 2: item.Hide(); break;
                case 3 or 4: item.Show(); break;
                case 5: item.MoveTo(Any(), keepWorldPlace: _random.Next(2) == 0); break;
                case 6: item.MoveTo(null, keepWorldPlace: true); break;
                case 7: item.Destroy(); break;
                case 8: item.DestroyNow(); break;
                case 9: item.SiblingIndex = _random.Next(4); break;
                case 10: item.Get<Leaf>()?.Enabled = _random.Next(2) == 0; break;
                default: ((Action)(_random.Next(3) == 0 ? item.Keep : () => Orphan(item)))(); break;
            }
        }
    }

    private sealed class Leaf(Storm storm) : Component
    {
        public string State { get; private set; } = "";

        protected override void OnCreated() => Pass("", "created");

        protected override void OnEnabled() => Pass("created disabled", "enabled");

        protected override void OnStarted() => Pass("enabled", "enabled");

        protected override void OnDisabled() => Pass("enabled", "disabled");

        protected override void OnDestroyed() => Pass("created disabled", "destroyed");

        private void Pass(string from, string to)
        {
            if (State.Length == 0 ? from.Length > 0 : !from.Contains(State))
                throw new InvalidOperationException($"From {State} to {to}");
            State = to;
            storm.Rage(1);
        }
    }
}
