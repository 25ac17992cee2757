using Gildbrook.Engine;
using Gildbrook.Game.Services.Age;

namespace Gildbrook.Game.Tests.Services.Age;

public sealed class GoogleFamilyPolicyTests
{
    [Theory]
    [InlineData(12, 0, Enum_AgeGrade.Unter13)]
    [InlineData(13, 0, Enum_AgeGrade.Teen)]
    [InlineData(15, 364, Enum_AgeGrade.Teen)]
    [InlineData(15, 400, Enum_AgeGrade.MaturAudience)]
    public void Players_grow_older_without_being_asked_again(int age, int daysLater, Enum_AgeGrade expected)
    {
        var start = new DateTimeOffset(2027, 1, 4, 9, 0, 0, TimeSpan.Zero);
        using var app = new App(new AppOptions { StartTime = start });
        app.Preferences.SetInt("GFPAgeGrade", age);
        app.Preferences.SetText("GFPAgeGradeRegDate", $"{start.DateTime.AddDays(-daysLater).ToBinary()}");
        Assert.Equal(expected, GoogleFamilyPolicyManager.GetSavedAgeGrade());
    }
}
