namespace Gildbrook.Game.Framework.Popups;

/// <summary>
/// The component on the root of each popup. It exists from <see cref="PopupManager.ShowPopup"/> until the closing
/// animation has ended.
/// </summary>
public abstract class PopupBase : UIObject
{
    private Fade? _fade;

    /// <summary>Waiting popups are active, so that they can receive their data, but they are not visible.</summary>
    public bool IsSeen
    {
        get;
        set
        {
            field = value;
            _fade ??= Object.Get<Fade>() ?? Object.Add(new Fade());
            _fade.Alpha = value ? 1 : 0;
            _fade.TakesPointer = value;
        }
    } = true;

    /// <summary>The tick in which the popup was created.</summary>
    public long FrameCreated { get; protected set; }

    /// <summary>Closes the popup. Called by its buttons and the back key.</summary>
    public virtual void Close()
    {
        RemoveCloseButtonEvent();
        PopupManager.Instance.ClosePopup(this);
    }

    /// <summary>Closes the popup if it is still the current one. For replies that may arrive later.</summary>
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

    /// <summary>Hides the popup for another one created in the same tick.</summary>
    public abstract void PlayPopupOutFast();

    /// <summary>Called when the popup has been created, before it gets its data.</summary>
    public virtual void PopupCreated()
    {
    }

    public virtual bool IgnoreBackButton() => false;
}
