namespace Gildbrook.Classic.Effects;

/// <summary>Hands out the board's effects by name.</summary>
public sealed class EffectFactory : SingletonForSceneObject<EffectFactory>
{
    private readonly Dictionary<string, Pool<Effector>> _pools = [];

    internal Pool<GoalFlight> Flights { get; } = new(static () => new GoalFlight());

    /// <summary>
    /// Shows an effect once, at a place on its parent in cells; it goes back by itself when its time is over. The action
    /// runs then, unless somebody has given the effect back before.
    /// </summary>
    /// <param name="trigger">Empty for effects that know only one way to play.</param>
    public Effector Show(string name, SceneObject parent, Vector2 at = default, string trigger = "", Action? onEnd = null, string first = "")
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

    /// <summary>For effects that stay until <see cref="ReturnEffect"/>, or play one trigger after another.</summary>
    public Effector GetEffectByName(string name, SceneObject parent)
    {
        if (!_pools.TryGetValue(name, out Pool<Effector>? pool))
            pool = _pools[name] = new Pool<Effector>(() => new Effector(name));
        return pool.Take(parent);
    }

    public void ReturnEffect(Effector effect) => _pools[effect.EffectName].Return(effect);

    /// <summary>The same for one that its owner keeps while it shows, if any.</summary>
    public void ReturnEffect(ref Effector? effect)
    {
        if (effect is not null)
            ReturnEffect(effect);
        effect = null;
    }
}
