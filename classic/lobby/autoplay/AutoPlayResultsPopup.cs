using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Classic.Lobby.AutoPlay;

/// <summary>Lists the result of each level after auto play has ended.</summary>
public sealed class AutoPlayResultsPopup : DefaultPopup
{
    private const float RowHeight = 56;

    public static void Show(IReadOnlyList<AutoPlayResult> results) =>
        PopupManager.Instance.ShowPopup(() => Build(results));

    private static SceneObject Build(IReadOnlyList<AutoPlayResult> results)
    {
        var popup = new AutoPlayResultsPopup();
        var frame = new WindowFrame(
            "Window", $"{results.Count(static result => result.IsWon)} of {results.Count(static result => result.Problem.Length == 0)} won",
            (1200, 940), popup.Close);
        var rows = new Box("Rows", anchor: Anchor.FillTop, pivot: (0.5f, 1)) { new Column { FitsContent = true } };
        foreach (AutoPlayResult result in results)
            rows.Add(MakeRow(result));
        frame.Content.Add(new Box("List", anchor: Anchor.Fill) { new Mask(), new Scroller(), rows });
        return new Box("AutoPlayResults") { frame, popup };
    }

    private static Box MakeRow(AutoPlayResult result)
    {
        float outcomeWidth = result.Problem.Length > 0 ? 800 : 160;
        var row = new Box($"Result {result.Level}", size: (1020, RowHeight))
        {
            new Box("Level", at: (0, 0), size: (200, RowHeight), Anchor.Left, pivot: (0, 0.5f)) { Theme.Row($"Level {result.Level}") },
            new Box("Outcome", at: (220, 0), size: (outcomeWidth, RowHeight), Anchor.Left, pivot: (0, 0.5f)) { Theme.Row(result.Outcome) },
        };
        if (result.Problem.Length == 0)
            row.Add(new Box("Moves", at: (400, 0), size: (600, RowHeight), Anchor.Left, pivot: (0, 0.5f))
            {
                Theme.Row($"{result.Moves} moves, {result.MovesLeft} left"),
            });
        return row;
    }
}
