namespace Gildbrook.Game.Previews;

/// <summary>A scrollable grid of equal cells.</summary>
public sealed class CellWall<TCell> : Box
    where TCell : Box
{
    /// <param name="fill">Fills a cell with the content for an index.</param>
    public CellWall(int count, int columns, float width, float height, Func<TCell> make, Action<TCell, int> fill)
        : base("Wall", anchor: Anchor.Fill)
    {
        Add(new Image("panel_wood"));
        Add(new Box("Cells", size: (columns * width, 1000))
        {
            new Mask(),
            new Scroller(),
            new RecycledList<Row>(
                height, () => new Row(columns, width, height, make), (row, number) => row.Fill(number * columns, count, fill))
            {
                Count = (count + columns - 1) / columns,
            },
            new Box("Content", anchor: Anchor.FillTop, pivot: (0.5f, 1)),
        });
    }

    private sealed class Row : Box
    {
        private readonly TCell[] _cells;

        public Row(int columns, float width, float height, Func<TCell> make)
            : base("Row", size: (columns * width, height))
        {
            _cells = new TCell[columns];
            for (int i = 0; i < columns; i++)
            {
                Add(_cells[i] = make());
                _cells[i].At = new Vector2((i - ((columns - 1) / 2f)) * width, 0);
            }
        }

        public void Fill(int first, int count, Action<TCell, int> fill)
        {
            for (int i = 0; i < _cells.Length; i++)
            {
                _cells[i].IsShown = first + i < count;
                if (_cells[i].IsShown)
                    fill(_cells[i], first + i);
            }
        }
    }
}
