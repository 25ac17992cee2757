using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>At most one of the toggles below its object is on. A click leaves that one on.</summary>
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
