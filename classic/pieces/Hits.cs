namespace Gildbrook.Classic.Pieces;

/// <summary>A piece that takes several hits. Its code in a level ends with their number.</summary>
public interface IHPBlock
{
    void SetHP(int hp);

    int GetHP();
}

/// <summary>A piece that is hit by matches beside it.</summary>
public interface IMatchingAroundObs
{
    void OnMatchingAround();
}

/// <summary>A cover that is hit when the piece below it is matched.</summary>
public interface IMatchingDirectObs
{
    void OnMatching(bool useEffect);
}

/// <summary>A piece that explodes a second time when the board is at rest.</summary>
public interface IDiggingBlock
{
    /// <summary>Whether the first explosion is over.</summary>
    bool HasDugIn { get; }

    void BoomDigging();
}
