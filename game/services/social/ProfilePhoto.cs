using Gildbrook.Engine.Storage;
using Gildbrook.Game.Data.Delivery;

namespace Gildbrook.Game.Services.Social;

/// <summary>
/// Shows a person's profile picture from the social network in the image beside it. Without a picture, the image is
/// empty.
/// </summary>
public sealed class ProfilePhoto() : DownloadTexture("ProfilePictures", version: 1)
{
    private static readonly AppState<string> _service = new(static () => "");

    /// <summary>
    /// Address of the network's picture service, without a "/" at the end. Empty when there is none, and built-in
    /// pictures are used.
    /// </summary>
    public static string ServiceAddress
    {
        get => _service.Value;
        set => _service.Value = value;
    }

    /// <param name="uid">Id in the social network, or empty for a person without an account.</param>
    public void GetImage(string uid)
    {
        Forget();
        if (uid.Length == 0 || ServiceAddress.Length == 0)
            return;

        // The prefix prevents a name conflict with the game's own pictures.
        SetImage(
            Describe(
                $"user_{FileNames.For(uid)}", $"{ServiceAddress}/{Uri.EscapeDataString(uid)}/picture?type=square&width=128&height=128"));
    }
}
