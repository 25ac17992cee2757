using Gildbrook.Engine;
using Gildbrook.Engine.Figures;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Framework.Animation;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Tests.Unused;

public sealed class TavrelAnimationManagerTests : IDisposable
{
    private readonly App _app = new();
    private readonly Figure _animator;
    private string _received = "";

    public TavrelAnimationManagerTests()
    {
        var design = new FigureDesign("Skin") { Clips = [new Clip("POP", 0.1f), new Clip("IDLE", 0.1f)] };
        _animator = SceneObject.Spawn("Skin").Add(new Figure(design));
        TavrelAnimationManager.AddPersistentCompleteCallBack(_animator, ReceivePersistent);
        TavrelAnimationManager.AddPersistentCompleteCallBack(_animator, ReceivePersistent);
    }

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_replaced_play_reports_at_once_and_the_next_at_its_end()
    {
        TavrelAnimationManager.PlayAnimatorState(_animator, "POP", () => _received += "a");
        TavrelAnimationManager.PlayAnimatorState(_animator, "POP", () => _received += "b");
        Assert.Equal("a", _received);
        _app.Run(0.3);
        Assert.Equal("ab.", _received);
    }

    [Fact]
    public void Persistent_callbacks_hear_each_play_once_but_no_loop()
    {
        TavrelAnimationManager.PlayAnimatorState(_animator, "POP");
        _app.Run(0.3);
        Assert.Equal(".", _received);

        TavrelAnimationManager.PlayAnimatorState(_animator, "POP", () => _received += "a");
        TavrelAnimationManager.PlayAnimatorStateLoop(_animator, "IDLE");
        _app.Run(0.3);
        Assert.Equal(".a", _received);

        TavrelAnimationManager.RemovePersistentCompleteCallBack(_animator, ReceivePersistent);
        TavrelAnimationManager.PlayAnimatorState(_animator, "POP");
        _app.Run(0.3);
        Assert.Equal(".a", _received);
    }

    [Fact]
    public void Hiding_drops_managed_callbacks_and_ends_what_rules_wait_for()
    {
        TavrelAnimationManager.PlayAnimatorState(_animator, "POP", () => _received += "a");
        _animator.Object.Hide();
        TavrelAnimationManager.PlayAnimatorState(_animator, "POP", () => _received += "b");
        _app.Run(0.3);
        Assert.Equal("", _received);

        _animator.Object.Show();
        AnimationPlayer.PlayAnimatorState(_animator, "POP", () => _received += "c");
        _animator.Object.Hide();
        Assert.Equal("c", _received);
    }

    private void ReceivePersistent() => _received += ".";
}
