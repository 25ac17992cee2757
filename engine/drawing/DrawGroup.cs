using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Drawing;

/// <summary>
/// Draws its object and all descendants together, above groups of a lower order and below those of a higher one:
/// parents before children, older siblings before younger ones. Objects outside any group are drawn with order 0, by
/// depth.
/// </summary>
public class DrawGroup : Component
{
    public int Order { get; set; }
}
