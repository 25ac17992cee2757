using System.Numerics;
using System.Runtime.InteropServices;

namespace Gildbrook.Engine.Chance;

/// <summary>A random generator of our own (xoshiro128**), so that recorded plays stay valid with a new .NET version.</summary>
public sealed class RandomStream
{
    private uint _a, _b, _c, _d;

    public RandomStream(ulong seed)
    {
        ulong state = seed;
        (_a, _b) = Split(Next64(ref state));
        (_c, _d) = Split(Next64(ref state));
    }

    /// <summary>
    /// Returns a whole number from <paramref name="min"/> up to, but not including, <paramref name="end"/>. Returns
    /// min when the range is empty.
    /// </summary>
    public int Next(int min, int end)
    {
        if (end <= min)
            return min;

        uint range = (uint)((long)end - min);
        uint number = NextBits();
        // Rejects the lowest numbers, which would make the first results more likely than the last.
        while (number < range && number < (uint)-(int)range % range)
            number = NextBits();
        return (int)(min + (number % range));
    }

    public int Next(int end) => Next(0, end);

    /// <summary>Returns a number from 0 up to, but not including, 1.</summary>
    public float NextFloat() => (NextBits() >> 8) * (1f / (1 << 24));

    public float NextFloat(float min, float end) => min + ((end - min) * NextFloat());

    public void Shuffle<T>(List<T> list) => Shuffle(CollectionsMarshal.AsSpan(list));

    public void Shuffle<T>(Span<T> items)
    {
        for (int i = items.Length - 1; i > 0; i--)
        {
            int other = Next(i + 1);
            (items[i], items[other]) = (items[other], items[i]);
        }
    }

    private uint NextBits()
    {
        uint result = BitOperations.RotateLeft(_b * 5, 7) * 9;
        uint shifted = _b << 9;
        _c ^= _a;
        _d ^= _b;
        _b ^= _c;
        _a ^= _d;
        _c ^= shifted;
        _d = BitOperations.RotateLeft(_d, 11);
        return result;
    }

    private static ulong Next64(ref ulong state)
    {
        state += 0x9E3779B97F4A7C15;
        ulong mixed = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }

    private static (uint High, uint Low) Split(ulong bits) => ((uint)(bits >> 32), (uint)bits);
}
