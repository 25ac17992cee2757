using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>Runs the layouts that need an update. Inner layouts run first, since outer ones depend on their sizes.</summary>
internal sealed class LayoutRunner
{
    private const int MaxPasses = 8;

    private readonly List<Layout> _requested = [];
    private readonly List<Layout> _current = [];

    public void Add(Layout layout) => _requested.Add(layout);

    public void Run()
    {
        for (int pass = 0; pass < MaxPasses && _requested.Count > 0; pass++)
        {
            _current.AddRange(_requested);
            _requested.Clear();
            _current.Sort(static (left, right) => Depth(right).CompareTo(Depth(left)));
            foreach (Layout layout in _current)
                Arrange(layout);
            _current.Clear();
        }
    }

    private void Arrange(Layout layout)
    {
        layout.IsUpdateRequested = false;
        if (!layout.IsMissing())
            layout.Guard(static component => ((Layout)component).Arrange());
    }

    private static int Depth(Layout layout)
    {
        int depth = 0;
        for (SceneObject? item = layout.Object; item is not null; item = item.Parent)
            depth++;
        return depth;
    }
}
