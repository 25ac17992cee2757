namespace Gildbrook.Game.Framework.Widgets;

/// <summary>Buttons at the bottom of a window, side by side and centred, with the same text size.</summary>
public sealed class ButtonRow : Box
{
    public ButtonRow(float gap, float y = 0)
        : base("Buttons", at: (0, y), size: (0, PlateButton.Height), Anchor.FillBottom, pivot: (0.5f, 0))
    {
        Add(new Row { Gap = gap });
        Add(new Evener());
    }

    private sealed class Evener : Component
    {
        protected override void OnStarted()
        {
            PlateButton[] buttons = [.. Object.Children.OfType<PlateButton>().Where(static button => button.IsShown)];
            float size = buttons.Select(static button => button.Label.FittedSize).DefaultIfEmpty().Min();
            foreach (PlateButton button in buttons)
                button.Label.Size = size;
        }
    }
}
