namespace Gildbrook.Desktop.Drawing;

/// <summary>
/// Saves the list of early pages, releases pages and collects garbage at moments when a pause isn't noticed. The
/// moments are counted in frames of the scene.
/// </summary>
internal sealed class ScenePages(PictureAtlas atlas, EarlyPages early)
{
    /// <summary>
    /// By this frame the pictures that the title starts with have been drawn, so they can be saved as early pages.
    /// </summary>
    private const int FirstShown = 3;

    /// <summary>Pages are released only after this frame, since some scenes show their largest pictures a little later.</summary>
    private const int AllShown = 5;

    /// <summary>
    /// Garbage is collected at this frame: the released textures are free by then, and the fade hides a short pause.
    /// </summary>
    private const int Released = 7;

    /// <summary>Frames between two collections in the background, since pages loaded during a scene leave large arrays.</summary>
    private const int BetweenCollections = 120;

    private EarlyPages? _early = early;
    private int _frames;

    public void BeginScene() => _frames = 0;

    /// <summary>Call it after each frame.</summary>
    public void EndFrame()
    {
        _frames++;
        if (_frames == FirstShown)
        {
            _early?.Remember(atlas.Loaded);
            _early = null;
        }
        else if (_frames == AllShown)
        {
            atlas.BeginScene();
        }
        else if (_frames == Released)
        {
            TextureMemory.GiveBack();
        }
        else if (_frames % BetweenCollections == 0 && atlas.TakeArrivals())
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        }
    }
}
