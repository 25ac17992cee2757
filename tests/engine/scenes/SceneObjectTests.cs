using System.Numerics;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Tests.Scenes;

public sealed class SceneObjectTests : IDisposable
{
    private readonly App _app = new();
    private readonly List<string> _received = [];

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Hooks_run_in_order_and_parents_first()
    {
        SceneObject hidden = Named("hidden");
        hidden.Hide();
        SceneObject parent = Named("parent");
        parent.Add(Named("child"));
        parent.Add(hidden);
        Expect("");

        _app.Scenes.Add(parent);
        Expect("created parent, created child, enabled parent, enabled child");
        _app.Tick();
        Expect("started parent, started child");
        hidden.Show();
        Expect("created hidden, enabled hidden");
        parent.Hide();
        Expect("disabled parent, disabled child, disabled hidden");
        parent.Show();
        Expect("enabled parent, enabled child, enabled hidden");
        _app.Tick();
        Expect("started hidden");
        parent.Destroy();
        parent.Destroy();
        Assert.True(hidden.IsMissing());
        Expect("");
        _app.Tick();
        Expect("disabled parent, destroyed parent, disabled child, destroyed child, disabled hidden, destroyed hidden");
    }

    [Theory]
    [InlineData("destroys itself")]
    [InlineData("destroys the first")]
    [InlineData("moves away")]
    [InlineData("hides itself")]
    [InlineData("adds a sibling in front")]
    public void Creation_hooks_may_change_the_tree_around_them(string change)
    {
        SceneObject parent = Named("parent");
        SceneObject first = parent.Add(Named("first"));
        SceneObject second = parent.Add(new SceneObject("second"));
        parent.Add(Named("third"));
        second.Add(new Hook(() =>
        {
            if (change == "destroys itself")
                second.DestroyNow();
            else if (change == "destroys the first")
                first.DestroyNow();
            else if (change == "moves away")
                second.MoveTo(null, keepWorldPlace: true);
            else if (change == "hides itself")
                second.Hide();
            else
                SceneObject.Spawn("late", parent).SiblingIndex = 0;
        }));

        _app.Scenes.Add(parent);
        Assert.Equal(
            ["created parent", "created first", "created third", "enabled parent"],
            _received.Where(static text => !text.StartsWith('d')).Take(4));
        Assert.Contains("enabled third", _received);
        Assert.DoesNotContain(_app.Scenes.Current.Roots, static root => root.IsMissing());
    }

    [Fact]
    public void What_is_hidden_by_its_creation_hook_is_never_enabled()
    {
        SceneObject item = new("shy");
        item.Add(new Hook(item.Hide));
        item.Add(new Witness(_received));
        _app.Scenes.Add(item);
        Expect("");
        item.Show();
        Expect("created shy, enabled shy");
    }

    [Fact]
    public void Missing_objects_can_be_handled_without_harm()
    {
        SceneObject parent = _app.Scenes.Add(new SceneObject("parent") { new SceneObject("gone"), new SceneObject("left") });
        SceneObject gone = parent.Children[0];
        gone.Destroy();
        gone.Hide();
        gone.MoveTo(null, keepWorldPlace: true);
        gone.Add(new Witness(_received));
        Assert.True(SceneObject.Spawn("late", gone).Parent is null);
        foreach (SceneObject child in parent.Children.ToArray())
            child.MoveTo(null, keepWorldPlace: true);
        Assert.Equal(["parent", "left"], _app.Scenes.Current.Roots.Select(static root => root.Name));

        _app.Tick();
        gone.DestroyNow();
        _app.Scenes.Add(gone);
        Assert.Empty(parent.Children);
        Assert.Equal(2, _app.Scenes.Current.Roots.Count);
        Expect("");
    }

    [Fact]
    public void A_component_can_be_removed_without_its_object()
    {
        SceneObject item = _app.Scenes.Add(Named("item"));
        Witness witness = item.Get<Witness>()!;
        _received.Clear();
        witness.Destroy();
        Assert.Null(item.Get<Witness>());
        _app.Tick();
        Expect("disabled item, destroyed item");
        Assert.Empty(item.Components);
        Assert.Null(_app.Scenes.Find<Witness>());
    }

    [Fact]
    public void Moving_to_another_parent_keeps_the_world_or_the_local_position()
    {
        SceneObject parent = SceneObject.Spawn("parent");
        (parent.LocalPosition, parent.LocalRotation, parent.LocalScale) = (new Vector3(100, 50, 5), 90, new Vector3(2, 2, 1));
        SceneObject child = SceneObject.Spawn("child");
        child.LocalPosition = new Vector3(10, 0, 1);

        child.MoveTo(parent, keepWorldPlace: false);
        Assert.Equal(new Vector3(100, 70, 6), Round(child.Position));
        child.MoveTo(null, keepWorldPlace: true);
        Assert.Equal((new Vector3(100, 70, 6), 90, 2), (Round(child.LocalPosition), child.LocalRotation, child.LocalScale.X));
        child.MoveTo(parent, keepWorldPlace: true);
        Assert.Equal((new Vector3(10, 0, 1), 0, 1), (Round(child.LocalPosition), child.LocalRotation, child.LocalScale.X));
        parent.MoveTo(child, keepWorldPlace: true);
        Assert.Equal(parent, child.Parent);
        Assert.Equal(new Vector3(100, 70, 6), Round(child.Position));
        _app.Scenes.Add(child);
        Assert.Equal((null, new Vector3(10, 0, 1)), (child.Parent, Round(child.Position)));
    }

    [Fact]
    public void Siblings_change_places()
    {
        SceneObject parent = _app.Scenes.Add(new SceneObject("parent")
        {
            new SceneObject("a"),
            new SceneObject("b"),
            new SceneObject("c"),
        });
        parent.Children[0].SiblingIndex = 1;
        Assert.Equal("bac", string.Concat(parent.Children));
        parent.Children[0].SiblingIndex = 99;
        Assert.Equal("acb", string.Concat(parent.Children));
        parent.Children[2].SiblingIndex = -1;
        Assert.Equal("bac", string.Concat(parent.Children));
    }

    private static Vector3 Round(Vector3 place) => new(MathF.Round(place.X, 3), MathF.Round(place.Y, 3), MathF.Round(place.Z, 3));

    private SceneObject Named(string name) => new(name) { new Witness(_received) };

    private void Expect(string received)
    {
        Assert.Equal(received, string.Join(", ", _received));
        _received.Clear();
    }

    private sealed class Hook(Action onCreated) : Component
    {
        protected override void OnCreated() => onCreated();
    }
}
