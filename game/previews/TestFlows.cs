using Gildbrook.Game.Home.Picker;

namespace Gildbrook.Game.Previews;

/// <summary>Forty cards in a ring, ten of each colour. Only the cards near the middle exist.</summary>
internal sealed class TestFlows : Box
{
    private const int CellCount = 40;
    private const int GroupSize = 10;

    private static readonly Color[] _colors = [Color.Hex("#FFB3A4"), Color.Hex("#FFE08A"), Color.Hex("#A6E6DC"), Color.Hex("#B9CCF5")];

    private readonly UICoverFlowView _flow;
    private readonly Label _made = Theme.Body("");

    public TestFlows()
        : base("Carousel", anchor: Anchor.Fill)
    {
        _flow = new UICoverFlowView(ShowFocus) { Wraps = true };
        Add(new Image("panel_wood"));
        Add(new Box("Cards", at: (0, 90), size: (Screen.Width - 80, 760)) { new Image(), new Mask(), _flow });
        Add(new Box("Made", at: (0, 208), size: (900, 50), Anchor.Bottom) { _made });
        Add(new ButtonRow(gap: 60, y: 46)
        {
            new PlateButton("StepLeft", Plate.Secondary, "<", _flow.StepLeft, width: 200) { Button = { TakesQuickClicks = true } },
            new PlateButton("StepRight", Plate.Secondary, ">", _flow.StepRight, width: 200) { Button = { TakesQuickClicks = true } },
        });
        Add(new Filler(this));
    }

    private Box MakeCell(int index) => new($"Cell{index}", size: (560, 640))
    {
        new Image("card_open") { Tint = _colors[index / GroupSize % _colors.Length] },
        new Button(() => _flow.SelectCellIndex(index)) { GivesWay = false, TakesQuickClicks = true },
        new Box("Number", at: (0, 100), size: (400, 200)) { new Label($"{index + 1}", 150, outline: Theme.OnWood) },
    };

    private void ShowFocus(int index) => _made.Text = $"Card {index + 1} of {CellCount}; {_flow.Cells.Count} of them exist";

    private sealed class Filler(TestFlows flows) : Component
    {
        protected override void OnStarted() => flows._flow.SetCells(CellCount, flows.MakeCell, centre: 0);
    }
}
