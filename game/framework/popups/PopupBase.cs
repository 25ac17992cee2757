namespace Gildbrook.Game.Framework.Popups;

/// <summary>The component on the root of every popup. It lives from <see cref="PopupManager.ShowPopup"/> until it has slid away after its close.</summary>
public abstract class PopupBase : UIObject
{
    private Fade? _fade;

    /// <summary>Waiting popups are active, so that they can be given their data, but nobody sees them.</summary>
    public bool IsSeen
    {
        set
        {
            _fade ??= Object.Get<Fade>() ?? Object.Add(new Fade());
            _fade.Alpha = value ? 1 : 0;
            _fade.TakesPointer = value;
        }
    }

    /// <summary>The tick in which the popup was made.</summary>
    public long FrameCreated { get; protected set; }

    /// <summary>What popup buttons and the back key call.</summary>
    public virtual void Close()
    {
        RemoveCloseButtonEvent();
        PopupManager.Instance.ClosePopup(this);
    }

    /// <summary>For answers that may come when the player has left or has opened something else.</summary>
    public void CloseIfOpen()
    {
        if (PopupManager.Instance.GetActivePopup() == this)
            Close();
    }

    public virtual void OnPopupClosed()
    {
    }

    public abstract void PlayPopupInAnimation();

    public abstract Sequence PlayPopupOutAnimation();

    /// <summary>Steps aside for a popup made in the same tick.</summary>
    public abstract void PlayPopupOutFast();

    /// <summary>Runs when the copy has been made, before anything is set on it.</summary>
    public virtual void PopupCreated()
    {
    }

    public virtual bool IgnoreBackButton() => false;
}
