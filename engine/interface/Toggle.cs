using Gildbrook.Engine.Logging;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>A button that stays on or off. Inside a <see cref="ToggleGroup"/>, turning one on turns the others off.</summary>
public sealed class Toggle : Button
{
    private bool _isOn;

    public Toggle(bool isOn = false, Action<bool>? change = null)
    {
        _isOn = isOn;
        if (change is not null)
            Changed += change;
    }

    /// <summary>Raised whenever the state has changed, by the player or by code.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;

            SetQuietly(value);
            if (value && IsAdded)
                Object.GetAbove<ToggleGroup>()?.TurnOffOthers(this);
            Changed.Raise(value, App.Current.Log);
        }
    }

    /// <summary>
    /// Picture that the image of the same box shows while the toggle is on. Empty keeps the image's own picture.
    /// </summary>
    public string OnPicture { get; init; } = "";

    public string OffPicture { get; init; } = "";

    /// <summary>Shown only while the toggle is on, such as a tick or a frame.</summary>
    public SceneObject? Mark { get; init; }

    /// <summary>Sets the state without raising <see cref="Changed"/> or turning off others.</summary>
    public void SetQuietly(bool isOn)
    {
        _isOn = isOn;
        ShowState();
    }

    protected override void OnCreated() => ShowState();

    protected override void OnClicked()
    {
        if (!_isOn || Object.GetAbove<ToggleGroup>() is null)
            IsOn = !_isOn;
    }

    private void ShowState()
    {
        Mark?.IsShown = _isOn;
        if (IsAdded && OnPicture.Length > 0 && Object.Get<Image>() is { } image)
            image.PictureName = _isOn ? OnPicture : OffPicture;
    }
}
