namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>One copy of a template, lent to a piece or an effect.</summary>
public sealed class PoolItemContainer
{
    private readonly IngameObjectPoolManager _manager;
    private readonly Vector3 _originalPosition;
    private readonly Vector3 _originalScale;
    private readonly float _originalRotation;
    private bool _isTaken;

    internal PoolItemContainer(string name, IngameObjectPoolManager manager)
    {
        Name = name;
        _manager = manager;
        Skin = BoardTemplates.Make(name);
        Figure = Skin.Get<Figure>();
        _originalPosition = Skin.LocalPosition;
        _originalScale = Skin.LocalScale;
        _originalRotation = Skin.LocalRotation;
        Skin.Hide();
        manager.Object.Add(Skin);
    }

    public string Name { get; }

    public SceneObject Skin { get; }

    /// <summary>What plays the template's clips, if it has any.</summary>
    public Figure? Figure { get; }

    /// <summary>A second return is ignored: two users would share one copy.</summary>
    public void Release()
    {
        if (!_isTaken || Skin.IsMissing() || _manager.IsMissing())
            return;

        _isTaken = false;
        Skin.StopTweens();
        Skin.Hide();
        _manager.Object.Add(Skin);
        _manager.PutBack(this);
    }

    internal void Take()
    {
        _isTaken = true;
        Skin.LocalPosition = _originalPosition;
        Skin.LocalScale = _originalScale;
        Skin.LocalRotation = _originalRotation;
        Skin.Show();
    }
}
