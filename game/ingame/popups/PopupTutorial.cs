using Gildbrook.Engine.Fonts;
using Gildbrook.Game.Content;
using Gildbrook.Game.Ingame.Tutorial;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>Explains the new elements of a level, one page at a time.</summary>
public sealed class PopupTutorial : PopUpForIngame
{
    private readonly Box _frame = new("Picture", at: (0, 10), size: (700, 330));
    private Box? _picture;
    private readonly Label _text = new("", Theme.RowSize, Theme.Ink)
    {
        Weight = FontWeight.Bold,
        Wraps = true,
        SmallestSize = Theme.SmallestSize,
    };
    private readonly Label _number = Theme.Body("");
    private IReadOnlyList<TutorialPage> _pages = [];
    private int _curPhase;
    private int _level;

    public static SceneObject Build()
    {
        var popup = new PopupTutorial();
        var frame = new WindowFrame("Window", LocalizationText.Show("Tutorial_Title"), (1060, 860));
        frame.Content.Add(popup._frame);
        frame.Content.Add(new Box("Text", at: (0, 255), size: (740, 110)) { popup._text });
        frame.Content.Add(new Box("Number", at: (30, 44), size: (140, 60), Anchor.BottomLeft, pivot: (0, 0)) { popup._number });
        frame.Content.Add(new PlateButton(
            "Next",
            Plate.Primary,
            LocalizationText.Show("Common_Button_Continue"),
            popup.OnBtnNext,
            at: (0, 65),
            anchor: Anchor.Bottom));
        return new Box("PopupTutorial") { new WindowHost("rosalind_thinking", x: -680), frame, popup };
    }

    /// <summary>Call it right after the popup has been shown.</summary>
    public void Set(int level, Action onClose)
    {
        _level = level;
        SetPopupClosedAction(onClose);
        _pages = TutorialPages.ByLevel[level];
        ShowPage();
    }

    private void OnBtnNext()
    {
        _curPhase++;
        if (_curPhase == _pages.Count)
            Close();
        else if (_curPhase < _pages.Count)
            ShowPage();
    }

    private void ShowPage()
    {
        TutorialPage page = _pages[_curPhase];
        _text.Text = LocalizationText.Show(page.Term);
        _number.Text = _pages.Count > 1 ? $"{_curPhase + 1} / {_pages.Count}" : "";
        _picture?.Destroy();
        _frame.Add(_picture = MakePicture(page));
    }

    private Box MakePicture(TutorialPage page)
    {
        if (page.Tool is { } tool)
            return new TutorialTool(tool);
        return page.Rows.Length > 0 ? new TutorialPicture(page) : new TutorialPanels(_level);
    }
}
