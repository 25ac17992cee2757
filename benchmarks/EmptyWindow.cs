using Microsoft.Xna.Framework;

namespace Gildbrook.Benchmarks;

/// <summary>The least work that the drawing library can do: one frame of one colour.</summary>
internal sealed class EmptyWindow : Microsoft.Xna.Framework.Game
{
    public const string Name = "empty-window";

    public EmptyWindow() => _ = new GraphicsDeviceManager(this) { PreferredBackBufferWidth = 1280, PreferredBackBufferHeight = 720 };

    protected override void Draw(GameTime gameTime)
    {
        GraphicsDevice.Clear(Color.Black);
        Exit();
    }
}
