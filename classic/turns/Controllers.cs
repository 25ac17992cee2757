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

/// <summary>Runs one step of a turn and starts the next one.</summary>
public interface IFlowController
{
    LOGIC_SEQUENCE logicSequence { get; }

    void execute(ObserverData data);
}

/// <summary>The parameters of a step. <see cref="LOGIC_SEQUENCE"/> describes them for each step.</summary>
public readonly struct ObserverData(params object[] parameters)
{
    public T getParams<T>(int index) => (T)parameters[index];
}
