using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Unused;

/// <summary>
/// Shows a second, simpler kind of popup besides those of <see cref="PopupManager"/>. At most one popup of each class
/// is open, and there is no stack. The last one shown is on top.
/// </summary>
public sealed class PopupManagerFNW : SingletonForSceneObject<PopupManagerFNW>
{
    /// <summary>Drawing order, above the other popups.</summary>
    private const int Order = PopupCanvas.Order + 5;

    private readonly Canvas _canvas = new("Panels", Order);

    /// <param name="build">
    /// Creates the popup unless one of its class already exists. Its root must have a <see cref="PanelPopup"/>.
    /// </param>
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
