using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>Allows at most one of the toggles below its object to be on. Clicking that one leaves it on.</summary>
public sealed class ToggleGroup : Component
{
    internal void TurnOffOthers(Toggle chosen)
    {
        foreach (Toggle toggle in Object.GetAll<Toggle>())
        {
            if (toggle != chosen)
                toggle.IsOn = false;
        }
    }
}
