namespace Gildbrook.Classic.Pieces;

/// <summary>It takes several hits. The level code ends with their number.</summary>
public interface IHPBlock
{
    void SetHP(int hp);

    int GetHP();
}

/// <summary>A match beside it hits it.</summary>
public interface IMatchingAroundObs
{
    void OnMatchingAround();
}

/// <summary>A cover that takes the match of the block below it.</summary>
public interface IMatchingDirectObs
{
    void OnMatching(bool useEffect);
}

/// <summary>It has dug itself in and blasts once the board rests.</summary>
public interface IDiggingBlock
{
    /// <summary>Its first blast is over.</summary>
    bool HasDugIn { get; }

    void BoomDigging();
}
