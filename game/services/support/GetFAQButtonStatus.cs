using Gildbrook.Contract.Support;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Support;

public enum Enum_FAQButtontate
{
    Hide = 0,
    Show_HelpShift = 1,
    Show_Email = 2,
}

/// <summary>Which support is available in the player's country. The common service decides.</summary>
public static class GetFAQButtonStatus
{
    private static readonly AppState<Enum_FAQButtontate> _state = new(static () => Enum_FAQButtontate.Hide);

    public static Enum_FAQButtontate FAQButtonState
    {
        get => _state.Value;
        set => _state.Value = value;
    }

    public static void TryGetState() => CommonServiceCall.Send<HelperInfo>(
        $"{CommonServiceCall.Address}?device={DefineValues.DeviceType}&app_key={DefineValues.AppCodeString}"
            + $"&{CommonService.CommandField}={CommonService.HelpCommand}",
        Apply);

    private static void Apply(HelperInfo answer)
    {
        if (!answer.success)
            return;

        string country = DataManager.CountryCode;
        HelperInfo.ResponseData help = answer.data;
        bool isMeant = help.target_country_code.Contains("ALL", StringComparison.Ordinal)
            || (country.Length > 0 && help.target_country_code.Contains(country, StringComparison.Ordinal));
        if (!isMeant)
            FAQButtonState = Enum_FAQButtontate.Hide;
        else if (help.show_helpshift_on == 1)
            FAQButtonState = Enum_FAQButtontate.Show_HelpShift;
        else if (help.show_email_on == 1)
            FAQButtonState = Enum_FAQButtontate.Show_Email;
    }
}
