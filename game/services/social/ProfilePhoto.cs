using Gildbrook.Engine.Storage;
using Gildbrook.Game.Data.Delivery;

namespace Gildbrook.Game.Services.Social;

/// <summary>Puts the picture that somebody has in the social network into the image beside it, which is empty without one.</summary>
public sealed class ProfilePhoto() : DownloadTexture("ProfilePictures", version: 1)
{
    private static readonly AppState<string> _service = new(static () => "");

    /// <summary>Of the network's picture service, without a "/" at its end. Empty while there is none: the built-in pictures serve.</summary>
    public static string ServiceAddress
    {
        get => _service.Value;
        set => _service.Value = value;
    }

    /// <param name="uid">In the network; empty for somebody who is not there.</param>
    public void GetImage(string uid)
    {
        Forget();
        if (uid.Length == 0 || ServiceAddress.Length == 0)
            return;

        // The first part keeps it from taking the place of one of the game's pictures.
        SetImage(Describe($"user_{FileNames.For(uid)}", $"{ServiceAddress}/{Uri.EscapeDataString(uid)}/picture?type=square&width=128&height=128"));
    }
}
