namespace Gildbrook.Game.Framework;

/// <summary>Runs routines for objects that are not components. They end with the scene.</summary>
public sealed class TavrelDK : SingletonForSceneObject<TavrelDK>;
