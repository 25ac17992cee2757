namespace Gildbrook.Engine.Scenes;

/// <summary>The rules of the board live here: equal steps, before the frame step. Seconds are 0 while time stands still.</summary>
public interface IFixedStep
{
    void FixedStep(float seconds);
}

public interface IFrameStep
{
    void FrameStep(float seconds);
}

/// <summary>After everything else has moved: followers, counters, frames around things.</summary>
public interface ILateStep
{
    void LateStep(float seconds);
}
