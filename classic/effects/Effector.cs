namespace Gildbrook.Classic.Effects;

/// <summary>
/// An effect on the board. Rules wait for its time, which is the same whether it is seen or not; <see cref="EffectTable"/>
/// tells both the time and the look.
/// </summary>
public sealed class Effector(string effectName) : Pooled
{
    private readonly Dictionary<(string Trigger, string First, string Second), SceneObject> _looks = [];
    private SceneObject? _shown;
    private int _play;

    public string EffectName { get; } = effectName;

    /// <summary>
    /// Starts the trigger, in place of the one before, whose action is dropped. Effects that stay never run theirs.
    /// </summary>
    /// <param name="first">The picture of the piece that the effect shows in motion, where it shows one.</param>
    /// <param name="second">That of the piece which it meets.</param>
    public void Play(string trigger = "", Action? onEnd = null, string first = "", string second = "")
    {
        int play = ++_play;
        _shown?.Hide();
        if (EffectTable.Find(EffectName, trigger) is not { } recipe)
        {
            onEnd?.Invoke();
            return;
        }

        ChangeLayer((BoardLayer)recipe.Order, 0);
        Show(recipe, (trigger, first, second));
        if (onEnd is null || recipe.Stays)
            return;

        After(recipe.Seconds, () =>
        {
            if (_play == play)
                onEnd();
        });
    }

    private void Show(EffectRecipe recipe, (string Trigger, string First, string Second) look)
    {
        if (!_looks.TryGetValue(look, out _shown))
        {
            _looks[look] = _shown = recipe.Make(look.First, look.Second);
            Object.Add(_shown);
        }

        recipe.Play(_shown);
    }
}
