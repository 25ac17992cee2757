using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Drawing;

/// <summary>Makes its object and all descendants transparent, and can keep the pointer away from them.</summary>
public sealed class Fade : Component
{
    public float Alpha { get; set; } = 1;

    public bool TakesPointer { get; set; } = true;
}
