using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Drawing;

/// <summary>
/// Everything on and below its object is drawn together, above groups of a lower order and below those of a higher
/// one: parents before children, older siblings before younger. What is in no group belongs to the world: order 0, by
/// depth.
/// </summary>
public class DrawGroup : Component
{
    public int Order { get; set; }
}
