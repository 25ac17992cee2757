namespace Gildbrook.Desktop.Drawing;

/// <summary>Remembers, releases and collects pages at moments when nobody notices, counted in pictures of the scene.</summary>
internal sealed class ScenePages(PictureAtlas atlas, EarlyPages early)
{
    /// <summary>What the title begins with is shown by then; all that comes later has time.</summary>
    private const int FirstShown = 3;

    /// <summary>Some scenes show their largest pictures only after the first: released before, those would be read again.</summary>
    private const int AllShown = 5;

    /// <summary>Released textures are gone after the next pictures, and the fade hides a short pause.</summary>
    private const int Released = 7;

    /// <summary>Pages that arrive in the middle of a scene leave large arrays, collected in the background.</summary>
    private const int BetweenCollections = 120;

    private EarlyPages? _early = early;
    private int _pictures;

    public void BeginScene() => _pictures = 0;

    /// <summary>Call it after each picture.</summary>
    public void Count()
    {
        _pictures++;
        if (_pictures == FirstShown)
        {
            _early?.Remember(atlas.Loaded);
            _early = null;
        }
        else if (_pictures == AllShown)
        {
            atlas.BeginScene();
        }
        else if (_pictures == Released)
        {
            TextureMemory.GiveBack();
        }
        else if (_pictures % BetweenCollections == 0 && atlas.TakeArrivals())
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        }
    }
}
