using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Framework.Popups;

/// <summary>The root of each copy carries a <see cref="PopupBase"/>.</summary>
public sealed class PopupTemplate(string name, Func<SceneObject> build) : Template(name, build);
