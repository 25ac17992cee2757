namespace Gildbrook.Game.Ingame.Tutorial;

/// <summary>A little board with a hand that shows what to do, over and over.</summary>
internal sealed class TutorialPicture : Box
{
    private const float Cell = 104;
    private const float Height = 340;
    private const float LargestScale = 1.5f;
    private const float HandSize = 150;
    private const float MoveTime = 0.7f;
    private const float RestTime = 0.9f;

    /// <summary>From the tip of its finger to the middle of the hand, in hands.</summary>
    private static readonly Vector2 _finger = new(0.255f, -0.433f);

    public TutorialPicture(TutorialPage page)
        : base("Board")
    {
        string[] rows = page.Rows.Split('/');
        float scale = MathF.Min(LargestScale, Height / (rows.Length * Cell));
        LocalScale = new Vector3(scale, scale, 1);
        Vector2 first = new(-(rows[0].Length - 1) * Cell / 2, (rows.Length - 1) * Cell / 2);
        for (int row = 0; row < rows.Length; row++)
        {
            for (int column = 0; column < rows[row].Length; column++)
            {
                (float X, float Y) place = (first.X + (column * Cell), first.Y - (row * Cell));
                Add(new Box("Tile", place, (Cell, Cell)) { new Image((column + row) % 2 == 0 ? "tile_a" : "tile_b") });
                Add(new Box("Piece", place, (Cell, Cell)) { new Image(PictureOf(rows[row][column])) });
            }
        }

        float hand = HandSize / scale;
        Add(new Hand(Place(page.From), Place(page.To), hand).Object);

        Vector2 Place((int Column, int Row) cell) => first + new Vector2(cell.Column * Cell, -cell.Row * Cell) + (_finger * hand);
    }

    private static string PictureOf(char letter) => letter switch
    {
        'r' => "block_red",
        'y' => "block_yellow",
        'g' => "block_green",
        'b' => "block_blue",
        '-' => "special_line_h",
        '+' => "special_bomb",
        '^' => "special_boomerang",
        '@' => "special_rainbow",
        'W' => "obstacle_woodbox_1",
        'T' => "obstacle_truck_right",
        'H' => "icon_hammer",
        'X' => "icon_hammer_cross",
        _ => "icon_moves",
    };

    private sealed class Hand : Component
    {
        private readonly Vector2 _from;
        private readonly Vector2 _to;

        public Hand(Vector2 from, Vector2 to, float size)
        {
            _from = from;
            _to = to;
            _ = new Box("Hand", at: (from.X, from.Y), size: (size, size)) { new Image("tuto_hand"), this };
        }

        protected override void OnStarted() => StartRoutine(Show());

        private IEnumerator<Wait> Show()
        {
            while (true)
            {
                Object.LocalPosition = new Vector3(_from, 0);
                yield return Wait.Seconds(RestTime);
                Object.TweenScale(0.88f, 0.1f);
                yield return Wait.Seconds(0.12f);
                if (_from != _to)
                {
                    Object.TweenLocalPosition(new Vector3(_to, 0), MoveTime).Ease(Ease.InOutSine);
                    yield return Wait.Seconds(MoveTime);
                }

                Object.TweenScale(1, 0.15f);
                yield return Wait.Seconds(_from == _to ? 0.2f : RestTime);
            }
        }
    }
}
