namespace Gildbrook.Game.Services.Support;

public enum Enum_FAQButtontate
{
    Hide = 0,
    Show_HelpShift = 1,
    Show_Email = 2,
}

/// <summary>Which help the player's country offers; the common service decides.</summary>
public static class GetFAQButtonStatus
{
    private static readonly AppState<Enum_FAQButtontate> _state = new(static () => Enum_FAQButtontate.Hide);

    public static Enum_FAQButtontate FAQButtonState
    {
        get => _state.Value;
        set => _state.Value = value;
    }
}
