namespace Gildbrook.Game.Framework.Popups;

/// <summary>
/// The opening animation of a window: its plate unfolds, its panels pop in one after another, and its hosts rise from
/// below. Missing parts are skipped.
/// </summary>
public sealed class PopupTween : Component
{
    public Box? MainBG { get; init; }

    public Box? UITop { get; init; }

    public Box? UiMid { get; init; }

    public Box? UIBot { get; init; }

    public Box? CharFemale { get; init; }

    public Box? CharMale { get; init; }

    /// <param name="callback">Called when everything can be used, although the last parts are still moving.</param>
    public void ShowPopup(Action? callback) => StartRoutine(Open(callback));

    /// <param name="callback">Called in the next tick, while the plate is still folding.</param>
    public void ClosePopup(Action? callback) => StartRoutine(Fold(callback));

    private static void Rise(Box? character, float restY) => character?.TweenLocalY(restY, 0.4f).Ease(Ease.OutCirc);

    private static void PopIn(Box? panel)
    {
        panel?.Show();
        panel?.TweenScale(1, 0.5f).Ease(Ease.OutBounce);
    }

    /// <summary>Moves the character down and returns its previous position.</summary>
    private static float Sink(Box? character)
    {
        if (character is null)
            return 0;

        character.Show();
        float restY = character.LocalPosition.Y;
        character.LocalPosition -= new Vector3(0, Screen.Height, 0);
        return restY;
    }

    private IEnumerator<Wait> Open(Action? callback)
    {
        foreach (Box? panel in (Box?[])[UITop, UiMid, UIBot])
        {
            panel?.LocalScale = new Vector3(0.01f, 0.01f, 1);
            panel?.Hide();
        }

        MainBG?.LocalScale = new Vector3(1, 0.025f, 1);
        MainBG?.TweenScale(1, 0.15f).Ease(Ease.Linear);
        float femaleY = Sink(CharFemale);
        float maleY = Sink(CharMale);
        yield return Wait.Seconds(0.2f);

        UITop?.Show();
        UITop?.LocalScale = new Vector3(0.025f, 1, 1);
        UITop?.TweenScale(1, 0.08f).Ease(Ease.Linear);
        Rise(CharFemale, femaleY);
        yield return Wait.Seconds(0.08f);

        Rise(CharMale, maleY);
        yield return Wait.Seconds(0.05f);

        PopIn(UiMid);
        yield return Wait.Seconds(0.05f);

        PopIn(UIBot);
        callback?.Invoke();
    }

    private IEnumerator<Wait> Fold(Action? callback)
    {
        foreach (Box? part in (Box?[])[UITop, UiMid, UIBot, CharFemale, CharMale])
            part?.Hide();
        MainBG?.TweenScale(new Vector2(1, 0), 0.2f).Ease(Ease.InBack);
        yield return Wait.Frame;
        callback?.Invoke();
    }
}
