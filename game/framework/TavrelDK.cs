namespace Gildbrook.Game.Framework;

/// <summary>Carries the routines of what is no component itself. They end with the scene.</summary>
public sealed class TavrelDK : SingletonForSceneObject<TavrelDK>;
