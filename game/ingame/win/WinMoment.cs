using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Ingame.Win;

/// <summary>
/// Celebrates a won level on its board. Light runs from the goals over the board, each piece hops as the light passes,
/// and stars rise. A click ends it early. The pieces then return to their places.
/// </summary>
public sealed class WinMoment : Component, IFrameStep
{
    private const float Seconds = 0.8f;

    /// <summary>Seconds before the light starts, since the goals shine first.</summary>
    private const float FirstDelay = 0.04f;

    /// <summary>Seconds in which the light runs from the nearest cell to the farthest.</summary>
    private const float RunSeconds = 0.32f;

    /// <summary>Width of a cell for which the pictures are drawn.</summary>
    private const float PictureCell = 100;

    private static readonly Color _paleGold = Color.Hex("#FFE9A0");

    private readonly WonBoard _board;
    private readonly Action _onEnd;
    private readonly Vector2 _source;
    private readonly float _nearest;
    private readonly float _range;
    private readonly Hopper[] _hoppers;
    private readonly double _start = App.Current.Clock.Now;

    private WinMoment(WonBoard board, Vector2 source, Action onEnd)
    {
        (_board, _onEnd) = (board, onEnd);
        _source = board.Ground.ToLocal(source);
        float[] ways = [.. board.Cells.Select(cell => Vector2.Distance(board.PlaceOf(cell), _source))];
        _nearest = ways.Min();
        _range = MathF.Max(ways.Max() - _nearest, board.CellSize);
        _hoppers = [.. board.Pieces.Select(MakeHopper)];
        AddLights();
        AddStars();
    }

    /// <summary>Seconds since the start.</summary>
    public float Now => (float)(App.Clock.Now - _start);

    /// <summary>Strength with which the whole frame glows after the light has passed the board, 0 to 1.</summary>
    public float Afterglow
    {
        get
        {
            const float Start = FirstDelay + RunSeconds;
            return MathF.Sin(Math.Clamp((Now - Start) / (Seconds - Start), 0, 1) * MathF.PI);
        }
    }

    /// <param name="order">Drawing order above all other canvases, so that a click anywhere ends the celebration.</param>
    /// <param name="source">Start of the light, in the world.</param>
    /// <param name="onEnd">Called once.</param>
    public static void Play(int order, WonBoard board, Vector2 source, Action onEnd)
    {
        var moment = new WinMoment(board, source, onEnd);
        App.Current.Scenes.Add(new Canvas("Win", order)
        {
            new Box("SkipWin", anchor: Anchor.Fill) { new Button(moment.End) { GivesWay = false, TakesQuickClicks = true } },
            moment,
        });
    }

    /// <summary>Returns after how many seconds the light reaches a place on the board.</summary>
    public float DelayOf(Vector2 place) =>
        FirstDelay + (Math.Clamp((Vector2.Distance(place, _source) - _nearest) / _range, 0, 1) * RunSeconds);

    void IFrameStep.FrameStep(float seconds)
    {
        float now = Now;
        foreach (Hopper hopper in _hoppers)
            hopper.Show(Hop.At((now - hopper.Delay) / Hop.Seconds), _board);
        if (now >= Seconds)
            End();
    }

    protected override void OnDestroyed()
    {
        foreach (Hopper hopper in _hoppers)
            hopper.Rest();
        _board.Ground.Destroy();
        _board.Front.Destroy();
    }

    private void End()
    {
        if (this.IsMissing())
            return;

        Object.DestroyNow();
        _onEnd();
    }

    private Hopper MakeHopper(SceneObject piece)
    {
        var place = new Vector2(piece.LocalPosition.X, piece.LocalPosition.Y);
        // Neighbours tilt to different sides, and a cover tilts with its block.
        Vector2 cell = (place - _board.FirstCell) / _board.CellSize;
        bool leansLeft = (int)MathF.Round(cell.X + cell.Y) % 2 == 0;
        return new Hopper(piece, piece.LocalPosition, piece.LocalScale, piece.LocalRotation, DelayOf(place), leansLeft ? 1 : -1);
    }

    private void AddLights()
    {
        float pictureScale = _board.CellSize / PictureCell;
        var ground = new WinLight(this, pictureScale) { Tint = Color.Hex("#FFAE00"), Seconds = 0.36f };
        var flash = new WinLight(this, pictureScale) { Tint = _paleGold.Fade(0.55f), Seconds = 0.2f, IsGlow = true };
        var frame = new WinLight(this, pictureScale) { Tint = _paleGold, Seconds = 0.5f, Afterglow = 0.9f, IsGlow = true };
        var cells = _board.Cells.ToHashSet();
        foreach ((int column, int row) in cells)
        {
            Vector2 place = _board.PlaceOf((column, row));
            ground.Add("fx_glow", place, 1.3f);
            flash.Add("fx_glow", place, 1);
            foreach (FramePiece piece in FramePiece.Around((x, y) => !cells.Contains((column + x, row + y))))
                frame.Add(piece.Picture, place + (piece.Place * _board.CellSize), 1, piece.Turn);
        }

        _board.Ground.Add(ground);
        _board.Front.Add(frame);
        _board.Front.Add(flash);
    }

    /// <summary>Adds stars that rise from the whole board and fall while the next window opens.</summary>
    private void AddStars()
    {
        Vector2 first = _board.PlaceOf((_board.Cells.Min(static cell => cell.Column), _board.Cells.Min(static cell => cell.Row)));
        Vector2 last = _board.PlaceOf((_board.Cells.Max(static cell => cell.Column), _board.Cells.Max(static cell => cell.Row)));
        float pictureScale = _board.CellSize / PictureCell;
        var design = new ParticleDesign("fx_star", "fx_spark", "fx_spark")
        {
            Delay = FirstDelay + (RunSeconds / 2), Burst = 10, Length = 0.25f, Rate = 90, Life = (0.7f, 1.1f),
            Area = (last - first) / pictureScale, Direction = 90, Spread = 70, Speed = (500, 1000), Drag = 1.5f, Gravity = 1700,
            Rotation = (0, 360), Spin = (-300, 300), Size = (0.8f, 1.5f),
            SizeOverLife = [(0, 0), (0.12f, 1), (0.7f, 0.9f), (1, 0)],
        };
        SceneObject stars = _board.Front.Parent!.Add(new SceneObject("Stars") { new Particles(design) });
        stars.LocalPosition = new Vector3((first + last) / 2, -_board.Lift / 2);
        stars.LocalScale = new Vector3(pictureScale, pictureScale, 1);
        stars.TweenNothing(design.Delay + design.Length + design.Life.Max).OnEnd(stars.Destroy);
    }

    private readonly record struct Hopper(SceneObject Piece, Vector3 Place, Vector3 Scale, float Rotation, float Delay, int Side)
    {
        public void Show(Hop hop, WonBoard board)
        {
            Piece.LocalPosition = Place + new Vector3(0, hop.Rise * board.CellSize, hop.Rise > 0 ? -board.Lift : 0);
            Piece.LocalScale = Scale * new Vector3(hop.Scale, 1);
            Piece.LocalRotation = Rotation + (hop.Tilt * Side);
        }

        public void Rest()
        {
            Piece.LocalPosition = Place;
            Piece.LocalScale = Scale;
            Piece.LocalRotation = Rotation;
        }
    }
}
