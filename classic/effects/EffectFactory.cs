namespace Gildbrook.Classic.Effects;

/// <summary>Provides the board's effects by name.</summary>
public sealed class EffectFactory : SingletonForSceneObject<EffectFactory>
{
    private readonly Dictionary<string, Pool<Effector>> _pools = [];

    /// <summary>Pictures that fly over the board, to a goal or into a new special.</summary>
    internal Pool<GoalFlight> Flights { get; } = new(static () => new GoalFlight());

    /// <summary>
    /// Shows an effect once, at a place on its parent in cells. It returns to the pool by itself. The action is called
    /// at its end, unless the effect was returned before.
    /// </summary>
    /// <param name="trigger">Empty for effects with only one animation.</param>
    public Effector Show(
        string name,
        SceneObject parent,
        Vector2 at = default,
        string trigger = "",
        Action? onEnd = null,
        string first = "")
    {
        Effector effect = GetEffectByName(name, parent);
        effect.Object.LocalPosition = new Vector3(at, 0);
        effect.Play(trigger, () =>
        {
            ReturnEffect(effect);
            onEnd?.Invoke();
        }, first);
        return effect;
    }

    /// <summary>Returns an effect that stays until <see cref="ReturnEffect"/>, or that plays several triggers.</summary>
    public Effector GetEffectByName(string name, SceneObject parent)
    {
        if (!_pools.TryGetValue(name, out Pool<Effector>? pool))
            pool = _pools[name] = new Pool<Effector>(() => new Effector(name));
        return pool.Take(parent);
    }

    public void ReturnEffect(Effector effect) => _pools[effect.EffectName].Return(effect);

    /// <summary>Returns an effect to the pool and clears the reference to it.</summary>
    public void ReturnEffect(ref Effector? effect)
    {
        if (effect is not null)
            ReturnEffect(effect);
        effect = null;
    }
}
