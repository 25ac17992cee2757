namespace Gildbrook.Game.Framework.Widgets;

/// <summary>One of the hosts beside a window, as large as in the story. Add him before it.</summary>
public sealed class WindowHost : Box
{
    /// <param name="character">With his mood, such as "rosalind_happy".</param>
    public WindowHost(string character, float x)
        : base("Host", at: (x, -120), size: (560, 840)) => Add(new Image($"character_{character}") { KeepsShape = true, TakesPointer = false });
}
