using System.Diagnostics;
using Gildbrook.Content;
using Gildbrook.Contract.Assets;
using Gildbrook.Desktop.Drawing;
using Gildbrook.Engine;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Assets;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Login;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Gildbrook.Benchmarks;

/// <summary>
/// Real pictures, each finished before the next begins, beside a plain copy of the full screen; and the time from the
/// start of the program to its first picture, beside an empty window.
/// </summary>
internal static class WindowBenchmark
{
    private const int Starts = 5;

    public static void Run()
    {
        using (var window = new DrawingWindow())
            window.Run();
        TimeSpan empty = TimeStart(Environment.ProcessPath!, EmptyWindow.Name);
        string program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Gildbrook.exe" : "Gildbrook");
        string folder = Directory.CreateTempSubdirectory("gildbrook-").FullName;
        TimeSpan game = TimeStart(program, "--frames", "1", "--data-dir", folder);
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"  from start to end with one picture: empty window {empty.TotalSeconds:0.00} s, game {game.TotalSeconds:0.00} s, ratio {game / empty:0.0}");
    }

    private static TimeSpan TimeStart(string program, params string[] arguments)
    {
        TimeSpan best = TimeSpan.MaxValue;
        for (int i = 0; i < Starts; i++)
        {
            long start = Stopwatch.GetTimestamp();
            using Process process = Process.Start(program, arguments);
            process.WaitForExit();
            if (process.ExitCode != 0)
                throw new InvalidOperationException($"{program} ended with {process.ExitCode}.");
            TimeSpan time = Stopwatch.GetElapsedTime(start);
            best = time < best ? time : best;
        }

        return best;
    }

    private sealed class DrawingWindow : Microsoft.Xna.Framework.Game
    {
        private const int Width = 1280;
        private const int Height = 720;
        private const int Pictures = 60;
        private const double FrameLength = 1 / 60.0;

        private readonly Color[] _pixel = new Color[1];

        public DrawingWindow() => _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = Width,
            PreferredBackBufferHeight = Height,
            SynchronizeWithVerticalRetrace = false,
        };

        protected override void LoadContent()
        {
            AssetFolder assets = AssetFolder.Open(ContentFolder.Path);
            using var atlas = new PictureAtlas(GraphicsDevice, assets);
            using var painter = new QuadPainter(GraphicsDevice, atlas);
            using var sprites = new SpriteBatch(GraphicsDevice);
            using var screen = new RenderTarget2D(GraphicsDevice, Width, Height);
            using var dot = new RenderTarget2D(GraphicsDevice, 1, 1);
            Show("title", static () => App.Current.Scenes.Add(new Canvas { new TitleScreen(static () => { }, static () => { }) }));
            Show("level 1", static () => LevelTrial.Start(LevelCatalogue.Find(App.Current.Options.PackageFiles, 1)!));
            Exit();

            void Show(string name, Action build)
            {
                var pictures = new ShippedPictures(assets);
                using var app = new App(new AppOptions
                {
                    PackageFiles = new DiskFiles(assets.Path),
                    Pictures = pictures,
                    Fonts = new ShippedFonts(assets.Index.Fonts, pictures),
                });
                using var stage = new Stage(GraphicsDevice, painter);
                var list = new DrawList();
                build();
                for (int i = 0; i < 300; i++)
                    app.Advance(FrameLength);
                app.Screen.Draw(list);
                stage.Draw(list, Width, Height, waits: true);

                Measure.Repeat("copy of the full screen", Pictures, FrameLength, () => Finish(stage.Picture!));
                Measure.Repeat($"{name}: tick", Pictures, FrameLength, () => app.Advance(FrameLength));
                Measure.Repeat($"{name}: list of quads", Pictures, FrameLength, () => app.Screen.Draw(list));
                painter.CallCount = 0;
                Measure.Repeat($"{name}: whole picture", Pictures, FrameLength, () =>
                {
                    app.Advance(FrameLength);
                    app.Screen.Draw(list);
                    stage.Draw(list, Width, Height, waits: true);
                    Finish(stage.Picture!);
                });
                Console.WriteLine($"  {name}: {list.Count} quads, {painter.CallCount / 6.0 / Pictures:0.0} draw calls a picture");
            }

            // The window's own surface may not exist, so a target stands for it. Reading one dot of it waits for everything.
            void Finish(Texture2D picture)
            {
                Copy(picture, screen);
                Copy(screen, dot);
                GraphicsDevice.SetRenderTarget(null);
                dot.GetData(_pixel);
            }

            void Copy(Texture2D source, RenderTarget2D target)
            {
                GraphicsDevice.SetRenderTarget(target);
                sprites.Begin(SpriteSortMode.Deferred, BlendState.Opaque, SamplerState.PointClamp);
                sprites.Draw(source, target.Bounds, Color.White);
                sprites.End();
            }
        }
    }
}
