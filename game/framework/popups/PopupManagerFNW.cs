namespace Gildbrook.Game.Framework.Popups;

/// <summary>
/// A second, lighter family beside the popups of <see cref="PopupManager"/>: one popup of each class, made when it is first
/// shown, and no stack. The one shown last lies on top.
/// </summary>
public sealed class PopupManagerFNW : SingletonForSceneObject<PopupManagerFNW>
{
    /// <summary>Above the popups of the stack.</summary>
    private const int Order = PopupCanvas.Order + 5;

    private readonly Canvas _canvas = new("Panels", Order);

    /// <param name="build">Makes the popup unless one of its class is shown already; its root carries a <see cref="PanelPopup"/>.</param>
    public T Show<T>(Func<Box> build)
        where T : PanelPopup
    {
        T? popup = _canvas.Children.Select(static shown => shown.Get<T>()).FirstOrDefault(static shown => shown is { IsHide: false });
        popup ??= _canvas.Add(build()).Get<T>()!;
        popup.Object.SiblingIndex = _canvas.Children.Count - 1;
        popup.Show();
        return popup;
    }

    protected override void TavrelAwake() => App.Scenes.Add(_canvas);
}
