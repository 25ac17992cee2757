using System.Runtime.InteropServices;
using Gildbrook.Engine.Drawing;
using Microsoft.Xna.Framework;

namespace Gildbrook.Desktop.Drawing;

/// <summary>What a kept picture shows, to find where the next one differs.</summary>
internal sealed class ShownQuads(QuadPainter painter)
{
    /// <summary>In place of <see cref="Quad.IsGlow"/>: the quad could not be painted yet, so it equals none.</summary>
    private const int IsMissing = -1;

    private const int Chains = 1024;

    private readonly int[] _chains = new int[Chains];
    private int[] _next = [];
    private Quad[] _quads = [];
    private int _count;

    /// <summary>The picture is painted from scratch next time.</summary>
    public void Forget() => _count = 0;

    /// <summary>
    /// Marks all places where the two lists don't show the same in the same order. Quads that came, went or moved are
    /// found wherever they stand in the list.
    /// </summary>
    public void MarkChanges(ReadOnlySpan<Quad> quads, PaintAreas areas)
    {
        ReadOnlySpan<Quad> before = _quads.AsSpan(0, _count);
        int begin = CountSame(before, quads);
        int end = CountSameAtEnd(before[begin..], quads[begin..]);
        before = before[begin..^end];
        quads = quads[begin..^end];

        Chain(before);
        int reached = 0;
        foreach (ref readonly Quad quad in quads)
        {
            int found = Find(before, quad, reached);
            if (found < 0)
            {
                areas.Mark(painter.BoundsOf(quad));
                continue;
            }

            Mark(before[reached..found], areas);
            reached = found + 1;
        }

        Mark(before[reached..], areas);
    }

    public void Remember(ReadOnlySpan<Quad> quads)
    {
        if (_quads.Length < quads.Length)
            _quads = new Quad[Math.Max(quads.Length, _quads.Length * 2)];
        quads.CopyTo(_quads);
        _count = quads.Length;
        foreach (ref Quad quad in _quads.AsSpan(0, _count))
        {
            if (!painter.CanDraw(quad))
                quad.IsGlow = IsMissing;
        }
    }

    /// <summary>Quads that both lists begin with.</summary>
    public int CountSame(ReadOnlySpan<Quad> quads) => CountSame(_quads.AsSpan(0, _count), quads);

    private static int CountSame(ReadOnlySpan<Quad> before, ReadOnlySpan<Quad> now) =>
        MemoryMarshal.AsBytes(now).CommonPrefixLength(MemoryMarshal.AsBytes(before)) / Marshal.SizeOf<Quad>();

    private static int CountSameAtEnd(ReadOnlySpan<Quad> before, ReadOnlySpan<Quad> now)
    {
        int most = Math.Min(before.Length, now.Length);
        int count = 0;
        while (count < most && AreSame(before[^(count + 1)], now[^(count + 1)]))
            count++;
        return count;
    }

    private static bool AreSame(in Quad left, in Quad right) =>
        MemoryMarshal.AsBytes(new ReadOnlySpan<Quad>(in left)).SequenceEqual(MemoryMarshal.AsBytes(new ReadOnlySpan<Quad>(in right)));

    private static int ChainOf(in Quad quad) =>
        HashCode.Combine(quad.Place.M31, quad.Place.M32, quad.Picture, quad.Source.X) & (Chains - 1);

    /// <summary>Strings together the quads that may be equal, the first in the list first.</summary>
    private void Chain(ReadOnlySpan<Quad> quads)
    {
        Array.Fill(_chains, -1);
        if (_next.Length < quads.Length)
            _next = new int[_quads.Length];
        for (int i = quads.Length - 1; i >= 0; i--)
        {
            ref int first = ref _chains[ChainOf(quads[i])];
            (_next[i], first) = (first, i);
        }
    }

    private int Find(ReadOnlySpan<Quad> quads, in Quad wanted, int from)
    {
        int i = _chains[ChainOf(wanted)];
        while (i >= 0 && (i < from || !AreSame(quads[i], wanted)))
            i = _next[i];
        return i;
    }

    private void Mark(ReadOnlySpan<Quad> quads, PaintAreas areas)
    {
        foreach (ref readonly Quad quad in quads)
            areas.Mark(painter.BoundsOf(quad));
    }
}
