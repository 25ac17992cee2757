namespace Gildbrook.Classic.Turns;

/// <summary>A part of the level that the <see cref="GameManager"/> starts and ends.</summary>
public interface IController
{
    void LevelStart()
    {
    }

    void LevelFinish()
    {
    }
}

/// <summary>It runs one step of a turn and hands on to the next.</summary>
public interface IFlowController
{
    LOGIC_SEQUENCE logicSequence { get; }

    void execute(ObserverData data);
}

/// <summary>What a step needs to know; <see cref="LOGIC_SEQUENCE"/> says what each gets.</summary>
public readonly struct ObserverData(params object[] parameters)
{
    public T getParams<T>(int index) => (T)parameters[index];
}
