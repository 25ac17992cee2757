namespace Gildbrook.Engine.Particles;

/// <summary>
/// The random numbers of one particle. They are computed from its seed each time it is drawn, so that nothing has to be
/// stored.
/// </summary>
internal struct ParticleChance(uint seed, int number)
{
    private uint _state = seed + ((uint)number * 0x85EBCA6B);

    /// <summary>Returns a number from 0 up to, but not including, 1.</summary>
    public float Next()
    {
        _state += 0x9E3779B9;
        uint bits = (_state ^ (_state >> 16)) * 0x21F0AAAD;
        bits = (bits ^ (bits >> 15)) * 0x735A2D97;
        return ((bits ^ (bits >> 15)) >> 8) * (1f / (1 << 24));
    }
}
