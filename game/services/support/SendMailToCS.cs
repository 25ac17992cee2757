using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Services.Support;

public static class SendMailToCS
{
    /// <summary>Opens an e-mail to the support that already contains the details they need.</summary>
    public static void SendMail()
    {
        DeviceFacts device = App.Current.Options.Device;
        string subject = LocalizationText.Show("Mail_Subject", device.ProductName);
        string body = $"""
            {LocalizationText.Show("Mail_Fill_In")}






            {LocalizationText.Show("Mail_System_Info")}
            Ver.{DefineValues.Version}
            Os.{device.OperatingSystem}
            Device:{device.Name}, {device.GraphicsName}
            Language:{App.Current.Options.Language}
            DeviceID:{DefineValues.DeviceLabel}
            UID:{DataManager.GetTRUID()}
            EpisodeCode:{DataManager.EpisodeProgress.currentEpisodeCode}
            Level:{DataManager.UserInfo.GetCurrentGameLevel()}
            PC:{DataManager.MyInfo.GetPayCount()}

            """;
        Links.Open(
            $"mailto:{DefineValues.SupportAddress}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}",
            readable: $"{DefineValues.SupportAddress}\n{subject}\n\n{body}");
    }
}
