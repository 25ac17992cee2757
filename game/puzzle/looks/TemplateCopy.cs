namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>One copy of a template, used again and again.</summary>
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

    /// <summary>Grows with each end of a loan.</summary>
    public int Loan { get; private set; }

    /// <summary>Shown as its template was.</summary>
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
