namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>A copy of a template that is reused.</summary>
internal sealed class TemplateCopy
{
    private readonly IngameObjectPoolManager _pool;
    private readonly Vector3 _position;
    private readonly Vector3 _scale;
    private readonly float _rotation;

    public TemplateCopy(string name, IngameObjectPoolManager pool)
    {
        _pool = pool;
        Name = name;
        Skin = BoardTemplates.Make(name);
        Figure = Skin.Get<Figure>();
        _position = Skin.LocalPosition;
        _scale = Skin.LocalScale;
        _rotation = Skin.LocalRotation;
        Skin.Hide();
    }

    public string Name { get; }

    public SceneObject Skin { get; }

    public Figure? Figure { get; }

    /// <summary>Increases each time the copy is released.</summary>
    public int Loan { get; private set; }

    /// <summary>Restores the template's position, scale and rotation, and shows the copy.</summary>
    public void Reset()
    {
        Skin.LocalPosition = _position;
        Skin.LocalScale = _scale;
        Skin.LocalRotation = _rotation;
        Skin.Show();
    }

    public void EndLoan()
    {
        Loan++;
        if (!Skin.IsMissing() && !_pool.IsMissing())
            _pool.PutBack(this);
    }
}
