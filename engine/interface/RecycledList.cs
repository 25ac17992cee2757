using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// Shows a long list of equal rows with a few objects: a row that leaves at one end returns at the other with new
/// content. Needs a vertical <see cref="Scroller"/> on the same object. The rows become children of the scroller's
/// content, and their pivot must be in their middle.
/// </summary>
public sealed class RecycledList<TRow>(float rowHeight, Func<TRow> makeRow, Action<TRow, int> fillRow) : Component, ILateStep
    where TRow : Box
{
    private readonly List<TRow> _rows = [];
    private Scroller? _scroller;
    private int _first;

    /// <summary>The rows from top to bottom. Those beyond the end of the list are hidden.</summary>
    public IReadOnlyList<TRow> Rows => _rows;

    /// <summary>Index of the topmost row.</summary>
    public int First => _first;

    public int Count
    {
        get;
        set
        {
            field = value;
            if (_scroller is not null)
                Refresh();
        }
    }

    /// <summary>Fills all rows again after the content has changed.</summary>
    public void Refresh()
    {
        Scroller scroller = _scroller ?? throw new InvalidOperationException("The list has not been in a scene yet.");
        scroller.Content.Size = scroller.Content.Size with { Y = Count * rowHeight };
        _first = FirstInView(scroller);
        for (int i = 0; i < _rows.Count; i++)
            Fill(i);
    }

    public void LateStep(float seconds)
    {
        int moved = FirstInView(_scroller!) - _first;
        if (moved == 0)
            return;

        _first += moved;
        int recycled = Math.Min(Math.Abs(moved), _rows.Count);
        for (int i = 0; i < recycled; i++)
            MoveRow(from: moved > 0 ? 0 : _rows.Count - 1, to: moved > 0 ? _rows.Count - 1 : 0);
        int start = moved > 0 ? _rows.Count - recycled : 0;
        for (int i = start; i < start + recycled; i++)
            Fill(i);
    }

    protected override void OnCreated()
    {
        _scroller = Object.Get<Scroller>() ?? throw new InvalidOperationException($"{Object.Name} has no scroller.");
        int needed = (int)MathF.Ceiling(((Box)Object).Size.Y / rowHeight) + 1;
        for (int i = 0; i < needed; i++)
        {
            TRow row = makeRow();
            row.Anchor = Anchor.Top;
            _rows.Add(row);
            _scroller.Content.Add(row);
        }

        Refresh();
    }

    private int FirstInView(Scroller scroller) =>
        Math.Clamp((int)(scroller.Offset / rowHeight), 0, Math.Max(Count - 1, 0));

    private void MoveRow(int from, int to)
    {
        TRow row = _rows[from];
        _rows.RemoveAt(from);
        _rows.Insert(to, row);
    }

    private void Fill(int place)
    {
        int number = _first + place;
        TRow row = _rows[place];
        row.IsShown = number < Count;
        row.At = row.At with { Y = -((number + 0.5f) * rowHeight) };
        if (row.IsShown)
            fillRow(row, number);
    }
}
