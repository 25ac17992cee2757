using System.Globalization;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Services.Age;

public enum Enum_AgeGrade
{
    None = 0,
    Unter13 = 1,
    Teen = 2,
    MaturAudience = 3,
}

/// <summary>Asks players for their age once and calculates it from then on.</summary>
public static class GoogleFamilyPolicyManager
{
    private const string GFPKey = "GFPAgeGrade";
    private const string GFPRegDataKey = "GFPAgeGradeRegDate";
    private const int DaysPerYear = 365;
    private const int FirstTeenAge = 13;
    private const int FirstMatureAge = 16;

    /// <param name="onResult">Called at once for players who have answered before.</param>
    public static void CheckGoogleFamilyPolicy(Action<Enum_AgeGrade> onResult)
    {
        if (App.Current.Preferences.Has(GFPKey))
            onResult(GetSavedAgeGrade());
        else
            PopupManager.Instance
                .ShowPopup<GoogleFamilyPolicyPopup>(GoogleFamilyPolicyPopup.Build)
                .SetCloseCallBack(age => onResult(Save(age)));
    }

    public static Enum_AgeGrade GetAgeGrade(int age) => age switch
    {
        < FirstTeenAge => Enum_AgeGrade.Unter13,
        < FirstMatureAge => Enum_AgeGrade.Teen,
        _ => Enum_AgeGrade.MaturAudience,
    };

    /// <summary>Returns None until the player has answered the question.</summary>
    public static Enum_AgeGrade GetSavedAgeGrade()
    {
        App app = App.Current;
        if (!app.Preferences.Has(GFPKey))
            return Enum_AgeGrade.None;

        int years = 0;
        string text = app.Preferences.GetText(GFPRegDataKey);
        if (long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long saved))
            years = Math.Max((int)(app.Clock.LocalNow.DateTime - DateTime.FromBinary(saved)).TotalDays / DaysPerYear, 0);
        return GetAgeGrade(app.Preferences.GetInt(GFPKey) + years);
    }

    private static Enum_AgeGrade Save(int age)
    {
        App app = App.Current;
        app.Preferences.SetInt(GFPKey, age);
        app.Preferences.SetText(GFPRegDataKey, app.Clock.LocalNow.DateTime.ToBinary().ToString(CultureInfo.InvariantCulture));
        return GetAgeGrade(age);
    }
}
