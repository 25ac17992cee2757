using System.Runtime.InteropServices;
using Gildbrook.Engine.Drawing;

namespace Gildbrook.Desktop.Drawing;

/// <summary>The quads of a kept frame, used to find the differences to the next one.</summary>
internal sealed class ShownQuads(QuadPainter painter)
{
    /// <summary>
    /// Replaces <see cref="Quad.IsGlow"/> in quads that could not be painted yet, so that they equal no other quad.
    /// </summary>
    private const int IsMissing = -1;

    private const int Chains = 1024;

    private readonly int[] _chains = new int[Chains];
    private int[] _next = [];
    private Quad[] _quads = [];
    private int[] _since = [];
    private int[] _sinceBefore = [];
    private int _count;
    private int _number;

    /// <summary>Returns for how many frames a quad of the last list has been unchanged.</summary>
    public int StillFor(int index) => _number - _since[index];

    /// <summary>
    /// Takes the quads of the next frame and marks all areas where content or order differ. Added, removed and moved
    /// quads are found at any position in the list.
    /// </summary>
    public void Update(ReadOnlySpan<Quad> quads, PaintAreas areas)
    {
        _number++;
        (_since, _sinceBefore) = (_sinceBefore, _since);
        if (_since.Length < quads.Length)
            _since = new int[quads.Length * 2];
        MarkChanges(quads, areas);
        Remember(quads);
    }

    private void MarkChanges(ReadOnlySpan<Quad> quads, PaintAreas areas)
    {
        ReadOnlySpan<Quad> before = _quads.AsSpan(0, _count);
        int begin = CountSame(before, quads);
        int end = CountSameAtEnd(before[begin..], quads[begin..]);
        _sinceBefore.AsSpan(0, begin).CopyTo(_since);
        _sinceBefore.AsSpan(_count - end, end).CopyTo(_since.AsSpan(quads.Length - end));

        before = before[..^end];
        Chain(before, begin);
        int reached = begin;
        for (int i = begin; i < quads.Length - end; i++)
        {
            int found = Find(before, quads[i], reached);
            if (found < 0)
            {
                _since[i] = _number;
                areas.Mark(painter.BoundsOf(quads[i]));
                continue;
            }

            _since[i] = _sinceBefore[found];
            Mark(before[reached..found], areas);
            reached = found + 1;
        }

        Mark(before[reached..], areas);
    }

    private void Remember(ReadOnlySpan<Quad> quads)
    {
        if (_quads.Length < quads.Length)
            _quads = new Quad[quads.Length * 2];
        quads.CopyTo(_quads);
        _count = quads.Length;
        foreach (ref Quad quad in _quads.AsSpan(0, _count))
        {
            if (!painter.CanDraw(quad))
                quad.IsGlow = IsMissing;
        }
    }

    private static int CountSame(ReadOnlySpan<Quad> before, ReadOnlySpan<Quad> now) =>
        MemoryMarshal.AsBytes(now).CommonPrefixLength(MemoryMarshal.AsBytes(before)) / Marshal.SizeOf<Quad>();

    private static int CountSameAtEnd(ReadOnlySpan<Quad> before, ReadOnlySpan<Quad> now)
    {
        int max = Math.Min(before.Length, now.Length);
        int count = 0;
        while (count < max && AreSame(before[^(count + 1)], now[^(count + 1)]))
            count++;
        return count;
    }

    private static bool AreSame(in Quad left, in Quad right) =>
        MemoryMarshal.AsBytes(new ReadOnlySpan<Quad>(in left)).SequenceEqual(MemoryMarshal.AsBytes(new ReadOnlySpan<Quad>(in right)));

    private static int ChainOf(in Quad quad) =>
        HashCode.Combine(quad.Place.M31, quad.Place.M32, quad.Picture, quad.Source.X) & (Chains - 1);

    /// <summary>Links quads with the same hash, in the order of the list.</summary>
    private void Chain(ReadOnlySpan<Quad> quads, int begin)
    {
        Array.Fill(_chains, -1);
        if (_next.Length < quads.Length)
            _next = new int[_quads.Length];
        for (int i = quads.Length - 1; i >= begin; i--)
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
