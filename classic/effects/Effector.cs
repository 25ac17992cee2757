namespace Gildbrook.Classic.Effects;

/// <summary>
/// An effect on the board. Rules wait for its duration, which is the same with and without a window.
/// <see cref="EffectTable"/> defines duration and look.
/// </summary>
public sealed class Effector(string effectName) : Pooled
{
    private readonly Dictionary<(string Trigger, string First, string Second), SceneObject> _looks = [];
    private SceneObject? _shown;
    private int _play;

    public string EffectName { get; } = effectName;

    /// <summary>
    /// Plays a trigger and ends the previous one without calling its action. Effects that stay never call theirs.
    /// </summary>
    /// <param name="first">Picture of the piece that the effect shows, if it shows one.</param>
    /// <param name="second">Picture of the second piece.</param>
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
