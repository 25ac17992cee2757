using System.Numerics;
using System.Runtime.CompilerServices;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Logging;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Figures;

/// <summary>Why a play of a clip ended.</summary>
public enum ClipEnd
{
    Finished,

    /// <summary>Another clip started on the same figure.</summary>
    Replaced,
    Hidden,
    Destroyed,

    /// <summary>The figure has no such clip; nothing was played.</summary>
    UnknownName,
}

/// <summary>
/// Plays the clips of a design. Each play ends once, with a reason; looping plays end when something replaces or
/// hides them. The picture is worked out only when somebody draws it.
/// </summary>
public sealed class Figure(FigureDesign design) : Drawable
{
    private Clip? _clip;
    private bool _loops;
    private double _startTime;
    private double? _frozenAt;
    private Action<ClipEnd>? _onEnd;
    private bool _isReplacing;
    private FigurePose? _pose;

    public FigureDesign Design { get; } = design;

    /// <summary>One of the design's skins, or empty.</summary>
    public string Skin
    {
        get;
        set
        {
            field = value;
            _pose?.Dress(value);
        }
    } = "";

    /// <summary>The clip played last, running or not.</summary>
    public string ClipName => _clip?.Name ?? "";

    /// <summary>A one-shot clip is under way.</summary>
    public bool IsPlayingOnce { get; private set; }

    /// <summary>
    /// Raised after the play's own end action whenever a one-shot clip has played to its end. That action may have
    /// started the next clip already.
    /// </summary>
    public event Action? Finished;

    internal bool IsWatched { get; set; }

    /// <summary>When the clip played last has come to its length, in game time.</summary>
    internal double EndTime => _startTime + (_clip?.Length ?? 0);

    private double SecondsPlayed => _frozenAt ?? App.Clock.Now - _startTime;

    /// <summary>True from creation on, before the enable hook has run.</summary>
    private bool CanPlay => Life == Life.Alive && Enabled && Object.IsActive;

    private ClipEnd LostReason => Life == Life.Alive ? ClipEnd.Hidden : ClipEnd.Destroyed;

    public bool Has(string clip) => Design.FindClip(clip) is not null;

    /// <summary>
    /// Plays a clip from its start; false when it does not. The end action of the play before runs first, and a clip
    /// started from inside it gives way to this one. Without such a clip the figure goes on with what it does and the
    /// action hears <see cref="ClipEnd.UnknownName"/> at once.
    /// </summary>
    public bool Play(string clip, bool loops = false, Action<ClipEnd>? onEnd = null)
    {
        // End actions that always start the next clip would chase each other for ever on a hidden figure.
        RuntimeHelpers.EnsureSufficientExecutionStack();
        if (Design.FindClip(clip) is not { } found)
        {
            App.Log.ErrorOnce($"{Design.Name} has no clip named {clip}.");
            Tell(onEnd, ClipEnd.UnknownName);
            return false;
        }

        if (_isReplacing)
        {
            Tell(onEnd, ClipEnd.Replaced);
            return false;
        }

        _isReplacing = true;
        EndPlay(ClipEnd.Replaced);
        _isReplacing = false;
        _clip = found;
        _loops = loops;
        _onEnd = onEnd;
        _startTime = App.Clock.Now;
        _frozenAt = null;
        IsPlayingOnce = !loops;
        if (!CanPlay)
            EndPlay(LostReason);
        else if (!loops)
            App.Figures.Watch(this);
        return true;
    }

    /// <summary>Shows one moment of a clip, in seconds from its start, without playing it.</summary>
    public void Freeze(string clip, float seconds)
    {
        if (Play(clip, loops: true))
            _frozenAt = seconds;
    }

    protected override void OnDisabled() => EndPlay(LostReason);

    protected override void OnDestroyed() => EndPlay(ClipEnd.Destroyed);

    protected internal override void Draw(DrawList list, in Matrix3x2 toScreen)
    {
        if (_pose is null)
        {
            _pose = new FigurePose(this);
            _pose.Dress(Skin);
        }

        _pose.Draw(list, toScreen, _clip, TimeInClip(), Tint);
    }

    internal void CheckEnd()
    {
        // One that was destroyed in this tick tells so when it goes.
        if (!IsPlayingOnce || this.IsMissing() || !App.Clock.IsReached(EndTime))
            return;

        EndPlay(ClipEnd.Finished);
        Finished.Raise(App.Log);
    }

    private void EndPlay(ClipEnd reason)
    {
        IsPlayingOnce = false;
        Action<ClipEnd>? onEnd = _onEnd;
        _onEnd = null;
        Tell(onEnd, reason);
    }

    /// <summary>Unlike other listeners it hears even when it has been destroyed itself: each play ends for whoever began it.</summary>
    private void Tell(Action<ClipEnd>? onEnd, ClipEnd reason)
    {
        try
        {
            onEnd?.Invoke(reason);
        }
        catch (Exception exception)
        {
            App.Log.Exception(exception, Design.Name);
        }
    }

    private float TimeInClip()
    {
        if (_clip is not { } clip)
            return 0;

        double seconds = _frozenAt ?? Math.Max(SecondsPlayed - ((1 - App.TickShare) * App.Clock.TickTime), 0);
        return (float)(_loops && clip.Length > 0 ? seconds % clip.Length : Math.Min(seconds, clip.Length));
    }
}
