/*
 * Plays titles, a room and levels in a hidden loop of its own and prints what their frames cost,
 * measured in copies of a full screen. DrawingWindow does everything in LoadContent: Show plays
 * one scene in several rounds and keeps the best time of each frame, and VisitRooms then prints
 * the memory used after each room. Both make their apps with MakeApp and share the assets, the
 * atlas and the painter, which exist only while LoadContent runs.
 */
using Gildbrook.Content;
using Gildbrook.Contract.Assets;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Levels;
using Gildbrook.Desktop.Drawing;
using Gildbrook.Engine;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Assets;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Login;
using Gildbrook.Game.Previews;
using Gildbrook.Game.Puzzle.Objects;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.Turns;
using Gildbrook.Server.Local;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Gildbrook.Benchmarks;

/// <summary>
/// Measures whole frames, from the tick to the window. Times are multiples of the time for copying a full screen. Each
/// scene is played several times with the same seed, and the fastest time of each frame is used, so that other programs
/// hardly affect the result.
/// </summary>
internal static class PictureBenchmark
{
    public static void Run()
    {
        using var window = new DrawingWindow();
        window.Run();
    }

    private sealed class DrawingWindow : Microsoft.Xna.Framework.Game
    {
        private const int Width = 1280;
        private const int Height = 720;
        private const int Rounds = 5;
        private const int Copies = 30;
        private const double FrameLength = 1 / 60.0;

        /// <summary>A month without seasonal decoration on the title.</summary>
        private const int UsualMonth = 9;

        /// <summary>
        /// Receives the single pixel of _dot, so its length has to match that target of 1 × 1.
        /// </summary>
        private readonly Color[] _pixel = new Color[1];
        private AssetFolder? _assets;
        private PictureAtlas? _atlas;
        private QuadPainter? _painter;
        private SpriteBatch? _sprites;
        private RenderTarget2D? _screen;
        private RenderTarget2D? _dot;

        /// <summary>
        /// Without vertical synchronisation, Present does not wait for the monitor's next refresh.
        /// </summary>
        public DrawingWindow() => _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = Width,
            PreferredBackBufferHeight = Height,
            SynchronizeWithVerticalRetrace = false,
        };

        /// <summary>
        /// The graphics device is ready from here on. All scenes are played within this one call,
        /// so the window's own loop has no part in the results.
        /// </summary>
        protected override void LoadContent()
        {
            _assets = AssetFolder.Open(ContentFolder.Path);
            using PictureAtlas atlas = _atlas = new PictureAtlas(GraphicsDevice, _assets);
            // The fields set here are disposed at the end of the block, so Show and VisitRooms may
            // be called only inside it.
            using (_painter = new QuadPainter(GraphicsDevice, atlas))
            using (_sprites = new SpriteBatch(GraphicsDevice))
            using (_screen = new RenderTarget2D(GraphicsDevice, Width, Height))
            using (_dot = new RenderTarget2D(GraphicsDevice, 1, 1))
            {
                // The two numbers are frames: 100 are played without being measured, then 60 are
                // measured.
                Show("title", 100, 60, ShowTitle);
                Show("title, while snow falls", 100, 60, ShowTitle, month: 12);
                Show("a furnished room", 100, 60, static () => PreviewBook.Open("room-finished"));
                Show("level at rest with a special", 400, 60, static () => StartLevel(8), AddSpecial);
                Show("level 8, played", 200, 500, static () => StartLevel(8), PlayOn);
                Show("level 90, played", 200, 500, static () => StartLevel(90), PlayOn);
                // The first turn begins after 207 frames, when the window with the goals has closed.
                Show("level 90, won", 207, 47, static () => StartLevel(90), Win);
                // Adds the bundles of the rooms to the shared assets. As the last step, it cannot
                // influence the scenes measured above.
                VisitRooms();
            }

            Exit();
        }

        private static void ShowTitle() => App.Current.Scenes.Add(new Canvas { new TitleScreen(static () => { }, static () => { }) });

        private static void StartLevel(int number) =>
            LevelTrial.Start(LevelCatalogue.Find(App.Current.Options.PackageFiles, number)!);

        /// <summary>
        /// Runs before every frame, but makes a move only when the engine waits for the player.
        /// While blocks still fall, or before the engine exists, it does nothing.
        /// </summary>
        private static void PlayOn(App app)
        {
            if (app.Scenes.Find<GameEngine>() is { State: E_EngineState.USERTURN } engine)
                MoveChooser.Play(engine, app.LooksRandom);
        }

        /// <summary>Wins the level at its first turn, so that the whole board moves.</summary>
        private static void Win(App app)
        {
            if (app.Scenes.Find<GameEngine>() is { State: E_EngineState.USERTURN } engine)
                new BoardConsole(engine).ClearLevel();
        }

        /// <summary>
        /// Also runs before every frame. It changes one block at the first turn of the player; from
        /// then on the bomb it finds on the board makes it return early.
        /// </summary>
        private static void AddSpecial(App app)
        {
            if (app.Scenes.Find<GameEngine>() is not { State: E_EngineState.USERTURN, Board: { } board }
                || board.Cells.Any(static cell => cell.block is { type: E_Blocktype.BOMB }))
            {
                return;
            }

            board.Cells.First(static cell => cell.block is { type: E_Blocktype.NORMAL })
                .Replace(GameBoardManager.Instance.AllocBlock(E_Blocktype.BOMB, null)!);
        }

        /// <summary>Draws all frames of one room after another, as for a player who visits them.</summary>
        private void VisitRooms()
        {
            string rooms = ContentPaths.RoomBundle + "*";
            foreach (string file in Directory.EnumerateFiles(ContentFolder.ServedPath, rooms, SearchOption.AllDirectories))
                _assets!.Take(AssetBundle.Open(Path.GetFileName(file), () => File.OpenRead(file)));
            using App app = MakeApp(UsualMonth);
            using var stage = new Stage(GraphicsDevice, _painter!);
            var list = new DrawList();
            var memory = new List<long>();
            IEnumerable<IGrouping<string, PictureRecord>> groups = _assets!.Index.Pictures.GroupBy(static picture => picture.Group);
            // Only groups whose name begins with a digit are visited as rooms. The key must not be
            // empty, since its first character is read.
            foreach (IGrouping<string, PictureRecord> room in groups.Where(static group => char.IsDigit(group.Key[0])))
            {
                // Registers the room as a scene of one canvas, with a box for each picture of the
                // group, so that all its pictures are drawn together.
                app.Scenes.Register(room.Key, () =>
                {
                    Canvas canvas = app.Scenes.Add(new Canvas());
                    foreach (PictureRecord picture in room)
                        canvas.Add(new Box(picture.Name) { new Image(picture.Name) });
                });
                app.Scenes.Load(room.Key);
                // Gives the scene five frames to appear before its only picture is drawn.
                for (int i = 0; i < 5; i++)
                    app.Advance(FrameLength);
                app.Screen.Draw(list);
                stage.Draw(list, Width, Height, waits: true);
                _atlas!.BeginScene();
                // Released textures are freed only during the following frames.
                for (int i = 0; i < 3; i++)
                    GraphicsDevice.Present();
                TextureMemory.GiveBack();
                // Shifting by 20 bits turns bytes into MB: 314,572,800 becomes 300. The working
                // set belongs to the whole process, so it includes what the earlier scenes left in
                // memory.
                memory.Add(Environment.WorkingSet >> 20);
            }

            Console.WriteLine($"  memory in one room after the other: {string.Join(", ", memory)} MB");
        }

        /// <summary>
        /// The fixed seed and the fixed date make each round play the same frames. Only the month
        /// varies, because the title depends on it.
        /// </summary>
        private App MakeApp(int month)
        {
            var pictures = new ShippedPictures(_assets!);
            return new App(new AppOptions
            {
                Seed = 3,
                Calendar = new MovableClock(new DateTimeOffset(2026, month, 10, 12, 0, 0, TimeSpan.Zero)),
                PackageFiles = new DiskFiles(_assets!.Path),
                Pictures = pictures,
                Fonts = new ShippedFonts(_assets.Index.Fonts, pictures),
            });
        }

        /// <summary>
        /// Plays a scene from its creation in each round: first the frames in before, then the
        /// count frames that are measured. play, if given, acts on the app ahead of each frame, in
        /// both parts.
        /// </summary>
        private void Show(string name, int before, int count, Action build, Action<App>? play = null, int month = UsualMonth)
        {
            double[] best = [.. Enumerable.Repeat(double.MaxValue, count)];
            double[] copies = [.. Enumerable.Repeat(double.MaxValue, Copies)];
            long bytes = long.MaxValue;
            long allocated = 0;
            int redrawn = 0;
            for (int round = 0; round < Rounds; round++)
            {
                using App app = MakeApp(month);
                using var stage = new Stage(GraphicsDevice, _painter!);
                var list = new DrawList();
                var shown = new DrawList();
                // The scenes are built through App.Current, so the app has to be made first.
                build();
                for (int i = 0; i < before; i++)
                    Draw();
                (redrawn, _painter!.CallCount) = (0, 0);
                // The counters start again after the unmeasured frames of each round. The share of
                // redrawn frames and the calls printed below are therefore those of the last
                // round, while the bytes are the lowest of all rounds.
                allocated = 0;
                for (int i = 0; i < count; i++)
                    best[i] = Math.Min(best[i], Time(Draw));
                bytes = Math.Min(bytes, allocated);
                // Times the copy alone, with the last picture of the stage. This gives the unit
                // for the results, under the same conditions as the frames.
                for (int i = 0; i < Copies; i++)
                    copies[i] = Math.Min(copies[i], Time(() => Finish(stage.Picture!)));

                void Draw()
                {
                    play?.Invoke(app);
                    // Excludes the objects created by the benchmark itself.
                    long before = GC.GetAllocatedBytesForCurrentThread();
                    app.Advance(FrameLength);
                    (list, shown) = (shown, list);
                    // The lists have just changed places: shown holds the previous picture, and
                    // the older list is filled again instead of making a new one.
                    app.Screen.Draw(list);
                    // A picture equal to the previous one is not drawn again. Such a frame costs
                    // only its tick and the filling of the list.
                    bool isChanged = !list.IsSameAs(shown);
                    if (isChanged)
                        stage.Draw(list, Width, Height, waits: true);
                    allocated += GC.GetAllocatedBytesForCurrentThread() - before;
                    if (!isChanged)
                        return;

                    redrawn++;
                    // Belongs to the time of the frame, so a redrawn frame contains about one copy
                    // itself. Its allocations are not counted, as the sum was taken before.
                    Finish(stage.Picture!);
                }
            }

            // Sorting gives up the order of the frames to read shares by index. Of 500 frames, the
            // median is at 250 and the 99 % limit at 495; of 60 frames that limit is at 59, which
            // is also the worst.
            Array.Sort(best);
            Array.Sort(copies);
            double copy = copies[Copies / 2];
            // Max avoids a division by zero when no frame was redrawn.
            Console.WriteLine(
                $"  {name,-30} median {best[count / 2] / copy,5:0.0} copies, 99 % below {best[count * 99 / 100] / copy,5:0.0}, "
                + $"worst {best[^1] / copy,5:0.0}; {redrawn * 100 / count,3} % redrawn, "
                + $"{_painter!.CallCount / Math.Max(redrawn, 1),3} calls, {bytes / count,6} bytes a frame; a copy {copy * 1000:0.00} ms");
        }

        /// <summary>
        /// Takes the processor time of the whole process, over all its threads. Time in which they
        /// only sleep or wait is not included.
        /// </summary>
        private static double Time(Action action)
        {
            TimeSpan start = Environment.CpuUsage.TotalTime;
            action();
            return (Environment.CpuUsage.TotalTime - start).TotalSeconds;
        }

        /// <summary>
        /// Waits until drawing has finished by reading one pixel. Uses its own render target, since the window's
        /// surface may not exist.
        /// </summary>
        private void Finish(Texture2D picture)
        {
            // The pixel depends on both copies and on the picture before them, so reading it
            // cannot finish until all of that has been drawn.
            Copy(picture, _screen!);
            Copy(_screen!, _dot!);
            // The dot must no longer be the render target when its pixel is read.
            GraphicsDevice.SetRenderTarget(null);
            _dot!.GetData(_pixel);
        }

        /// <summary>
        /// Stretches the source over the whole target. Opaque blending replaces the old pixels, so
        /// nothing has to be cleared first.
        /// </summary>
        private void Copy(Texture2D source, RenderTarget2D target)
        {
            GraphicsDevice.SetRenderTarget(target);
            _sprites!.Begin(SpriteSortMode.Deferred, BlendState.Opaque, SamplerState.PointClamp);
            _sprites.Draw(source, target.Bounds, Color.White);
            _sprites.End();
        }
    }
}
