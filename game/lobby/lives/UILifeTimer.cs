using Gildbrook.Engine.Fonts;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Lobby.Lives;

/// <summary>The lives in the top bar, with the time until the next one.</summary>
public sealed class UILifeTimer : Component, ILateStep
{
    private const int NotShown = -1;

    /// <summary>Seconds until the doors have opened on the lobby.</summary>
    private const float DipDelay = 0.9f;

    private readonly Label _textLifeCount = Theme.Counter("");
    private readonly Label _textTime = Theme.Row("");
    private readonly Image _icon = new("icon_heart");
    private readonly Box _addLifeButton;
    private readonly Box _more;
    private int _shownCount = NotShown;
    private int _shownSeconds = NotShown;
    private bool _isUnlimited;
    private Tween _dipWait;

    public UILifeTimer(Action getLives)
    {
        _textTime.Align = TextAlign.Centre;
        Icon = new Box("IconLife", at: (6, 2), size: (96, 96), Anchor.Left)
        {
            _icon,
            new Box("Count", at: (0, 3), size: (80, 60)) { _textLifeCount },
        };
        _addLifeButton = new Box("MoreLives", at: (-10, 0), size: (68, 68), Anchor.Right, isShown: false)
        {
            new Image("button_plus"), new Button(getLives) { ClickSound = SoundNames.SFX_Click },
        };
        _more = new Box("More", anchor: Anchor.Fill) { _addLifeButton };
    }

    /// <summary>Destination of lives that the player has won.</summary>
    public Box Icon { get; }

    /// <summary>True while a lost life has not been shown yet.</summary>
    public bool IsLosingLife => _dipWait.IsRunning;

    /// <summary>Whether to show a button for more lives when there are none.</summary>
    public bool OffersMore
    {
        set => _more.IsShown = value;
    }

    public Box Build(float x) => new("Lives", at: (x, -67), size: (246, 76), Anchor.TopLeft)
    {
        new Image("panel_counter"),
        new Box("Time", at: (14, 2), size: (136, 60)) { _textTime },
        Icon,
        _more,
        this,
    };

    public void LateStep(float seconds)
    {
        LifeSystem lives = LifeSystem.Instance;
        int unlimited = lives.UnlimitedLifeTimeLeft;
        bool isUnlimited = unlimited > 0;
        int count = lives.CurrentLifeCount;
        int left = isUnlimited ? unlimited : lives.IsFull ? 0 : lives.LifeRemainSec;
        if (count == _shownCount && left == _shownSeconds && isUnlimited == _isUnlimited)
            return;

        bool hasMore = _shownCount != NotShown && count > _shownCount;
        (_shownCount, _shownSeconds, _isUnlimited) = (count, left, isUnlimited);
        _icon.PictureName = isUnlimited ? "icon_life_unlimited" : "icon_heart";
        _textLifeCount.Text = isUnlimited ? "" : $"{count}";
        _textTime.Text = !isUnlimited && lives.IsFull ? LocalizationText.Show("Life_UI_Full") : GlobalFunctions.GetTimeString(left);
        _addLifeButton.IsShown = !isUnlimited && count == 0;
        if (hasMore)
            Icon.Bump(0.3f, 0.3f);
    }

    protected override void OnStarted()
    {
        FenLarkGlobalDataStorage store = FenLarkGlobalDataStorage.Instance;
        if (store.HasLostLife && LifeSystem.Instance.IsOneMissing)
            _dipWait = Object.TweenNothing(DipDelay).OnEnd(() => Icon.Bump(-0.25f, 0.5f));
        store.HasLostLife = false;
    }
}
