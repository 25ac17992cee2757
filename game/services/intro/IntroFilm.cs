using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;

namespace Gildbrook.Game.Services.Intro;

/// <summary>
/// The intro: the house in town, its neglected living room, and how two friends renovate it. A click or the back key
/// ends it.
/// </summary>
internal sealed class IntroFilm : Component
{
    /// <summary>Drawing order, above all screens and popups.</summary>
    private const int CanvasOrder = 80;

    private const float CutSeconds = 0.35f;

    private readonly Canvas _canvas = new("Intro", CanvasOrder);
    private readonly Image _curtain = new(Picture.White) { Tint = Color.Black };
    private readonly Fade _fade = new();
    private readonly Action _onEnd;

    private IntroFilm(Action onEnd) => _onEnd = onEnd;

    public static void Play(Action onEnd)
    {
        var film = new IntroFilm(onEnd);
        film._canvas.Add(film._fade);
        film._canvas.Add(film);
        film._canvas.Add(new Box("Curtain", anchor: Anchor.Fill) { film._curtain, new Button(film.End) { GivesWay = false } });
        App.Current.Scenes.Add(film._canvas);
    }

    protected override void OnStarted()
    {
        BackButtonHandler.Instance.GiveTo(End);
        StartRoutine(PlayStory());
    }

    protected override void OnDestroyed()
    {
        if (BackButtonHandler.HasInstance)
            BackButtonHandler.Instance.TakeFrom(End);
    }

    private IEnumerator<Wait> PlayStory()
    {
        var today = DateOnly.FromDateTime(App.Clock.UtcNow.UtcDateTime);
        var street = new Box("Town", anchor: Anchor.Fill) { new Image("title_bg") };
        foreach (Season season in Season.All.Where(season => season.IsOn(today)))
            street.Add(new Box("Season", anchor: Anchor.Fill) { new Image($"title_{season.Name}") });
        Box town = Open(street);
        town.TweenScale(1.5f, 3.2f).Ease(Ease.InOutQuad);
        yield return Wait.Seconds(2.7f);
        yield return Close(town);

        var room = new IntroRoom();
        Open(room);
        room.EnterFriends();
        yield return Wait.Seconds(2.4f);
        foreach (IntroRoom.Piece piece in IntroRoom.Pieces)
        {
            room.Renew(piece);
            yield return Wait.Seconds(0.42f);
        }

        room.CheerFriends();
        yield return Wait.Seconds(0.7f);
        ShowName();
        yield return Wait.Seconds(2.2f);
        yield return Close(room);
        End();
    }

    /// <summary>Adds a shot below the curtain and opens the curtain.</summary>
    private Box Open(Box shot)
    {
        _canvas.Add(shot);
        shot.SiblingIndex = 0;
        FadeCurtain(0);
        return shot;
    }

    private Wait Close(Box shot)
    {
        FadeCurtain(1).OnEnd(shot.Destroy);
        return Wait.Seconds(CutSeconds + 0.1f);
    }

    private Tween FadeCurtain(float alpha) =>
        _curtain.TweenAlpha(alpha, CutSeconds);

    private void ShowName()
    {
        var plate = new GameLogo(at: (0, 250));
        _canvas.Add(plate);
        plate.Pop(0.5f);
    }

    /// <summary>Ends the film and fades to the title.</summary>
    private void End()
    {
        if (this.IsMissing())
            return;

        Destroy();
        _fade.TakesPointer = false;
        _fade.TweenAlpha(0, CutSeconds).OnEnd(_canvas.Destroy);
        _onEnd();
    }
}
