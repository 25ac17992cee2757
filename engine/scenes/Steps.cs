namespace Gildbrook.Engine.Scenes;

/// <summary>
/// Called in equal steps, before the frame step. The rules of the board run here. Seconds are 0 while time stands
/// still.
/// </summary>
public interface IFixedStep
{
    void FixedStep(float seconds);
}

public interface IFrameStep
{
    void FrameStep(float seconds);
}

/// <summary>Called after everything else has moved. Use it for objects that follow others, counters and frames.</summary>
public interface ILateStep
{
    void LateStep(float seconds);
}
