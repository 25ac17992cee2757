using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Drawing;

/// <summary>Lets its object and all below shine through, and can keep the pointer from them.</summary>
public sealed class Fade : Component
{
    public float Alpha { get; set; } = 1;

    public bool TakesPointer { get; set; } = true;
}
