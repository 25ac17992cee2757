using Gildbrook.Engine.Fonts;
using Gildbrook.Game.Data.Notices;

namespace Gildbrook.Game.Services.Notifications;

/// <summary>
/// Shows due notices in the window while the player uses another program, and hides them when the player returns.
/// </summary>
public sealed class NoticeCard : Component
{
    /// <summary>Drawing order, above everything else.</summary>
    private const int Order = 96;
    private const float RestY = -24;
    private const float AwayY = 260;
    private const float SlideSeconds = 0.4f;

    private readonly Label _text = MakeText();
    private readonly Box _card;

    public NoticeCard() => _card = new Box("Notice", at: (-24, AwayY), size: (760, 190), Anchor.TopRight, pivot: (1, 1), isShown: false)
    {
        new Image("panel_row_own"),
        new Box("Picture", at: (92, 4), size: (120, 120), Anchor.Left) { new Image("app_icon") },
        new Box("Title", at: (170, -26), size: (540, 44), Anchor.TopLeft, pivot: (0, 1)) { Theme.Row("Gildbrook Renovation") },
        new Box("Text", at: (170, 34), size: (540, 84), Anchor.BottomLeft, pivot: (0, 0)) { _text },
    };

    protected override void OnCreated()
    {
        Object.Add(new Canvas("Notices", Order) { _card });
        PalisandePushMessages.ClearAllNotifications();
        StartRoutine(Watch());
    }

    protected override void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus)
            return;

        PalisandePushMessages.ClearAllNotifications();
        if (_card.IsShown)
            Slide(AwayY).OnEnd(_card.Hide);
    }

    private static Label MakeText()
    {
        Label text = Theme.Body("");
        text.Align = TextAlign.Left;
        return text;
    }

    private IEnumerator<Wait> Watch()
    {
        while (true)
        {
            if (PalisandePushMessages.TakeDue() is { } due)
            {
                _text.Text = due.text;
                _card.Show();
                Slide(RestY);
            }

            yield return Wait.Seconds(1);
        }
    }

    private Tween Slide(float y)
    {
        _card.StopTweens();
        return _card.TweenAt(new Vector2(-24, y), SlideSeconds).Ease(Ease.OutQuad);
    }
}
