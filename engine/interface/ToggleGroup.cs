using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>At most one of the toggles below its object is on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>A click on the toggle that is on leaves it on.</summary>
    public bool MustHaveOne { get; init; } = true;

    internal void TurnOffOthers(Toggle chosen)
    {
        foreach (Toggle toggle in Object.GetAll<Toggle>())
        {
            if (toggle != chosen)
                toggle.IsOn = false;
        }
    }
}
