namespace Gildbrook.Game.Framework.Widgets;

/// <summary>One of the hosts beside a window, in the same size as in dialogues. Add the host before the window.</summary>
public sealed class WindowHost : Box
{
    /// <param name="character">Name with the mood, such as "rosalind_happy".</param>
    public WindowHost(string character, float x)
        : base("Host", at: (x, -120), size: (560, 840)) => Add(
            new Image($"character_{character}") { KeepsShape = true, TakesPointer = false });
}
