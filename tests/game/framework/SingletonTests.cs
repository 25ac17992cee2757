using Gildbrook.Engine;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Tests.Framework;

public sealed class SingletonTests : IDisposable
{
    private readonly App _app = new();

    public SingletonTests() => _app.Scenes.Register("Next", static () => { });

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_made_manager_is_kept_and_one_found_goes_with_its_scene()
    {
        Keeper made = Keeper.Instance;
        Assert.Equal(typeof(Keeper).FullName, made.Object.Name);
        Switch();
        Assert.Same(made, Keeper.Instance);

        made.Object.DestroyNow();
        Assert.True(Keeper.IsDestroyed);
        var own = new Keeper();
        SceneObject.Spawn("Own").Add(own);
        Assert.Same(own, Keeper.Instance);
        Switch();
        Assert.False(Keeper.HasInstance);
    }

    [Fact]
    public void After_quitting_there_is_no_manager()
    {
        Assert.NotNull(Keeper.Instance);
        _app.Quit();
        Assert.False(Keeper.HasInstance);
        Assert.Null(Keeper.Instance);
    }

    [Fact]
    public void A_scene_manager_ends_with_its_scene_not_with_another_of_its_kind()
    {
        Local first = Local.Instance;
        Assert.Equal((nameof(Local), 1, 0), (first.Object.Name, first.AwakeCount, first.TermCount));
        Local second = SceneObject.Spawn("Second").Add(new Local());
        Assert.Same(first, Local.Instance);
        second.Object.DestroyNow();
        Assert.Equal((0, 0, 0), (second.AwakeCount, second.TermCount, first.TermCount));
        Assert.Same(first, Local.Instance);

        Switch();
        Assert.Equal((1, false), (first.TermCount, Local.HasInstance));
    }

    private void Switch()
    {
        _app.Scenes.Load("Next");
        _app.Advance(0.02);
    }

    private sealed class Keeper : Singleton<Keeper>;

    private sealed class Local : SingletonForSceneObject<Local>
    {
        public int AwakeCount { get; private set; }

        public int TermCount { get; private set; }

        protected override void TavrelAwake() => AwakeCount++;

        protected override void Term() => TermCount++;
    }
}
