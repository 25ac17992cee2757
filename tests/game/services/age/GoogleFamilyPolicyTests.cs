using Gildbrook.Engine;
using Gildbrook.Engine.Input;
using Gildbrook.Game.Framework.Popups;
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

    [Fact]
    public void The_question_only_takes_a_number_offers_both_pages_and_comes_once()
    {
        using var shipped = new ShippedApp();
        App app = shipped.App;
        app.Scenes.Add(PopupCanvas.Make());
        BackButtonHandler.Instance.StartBackButtonEvent(static () => { });
        List<Enum_AgeGrade> grades = [];
        GoogleFamilyPolicyManager.CheckGoogleFamilyPolicy(grades.Add);
        shipped.Run(1);
        for (int i = 0; i < 3; i++)
        {
            app.Keys.Add(KeyCommand.Back);
            shipped.Run(0.5);
        }

        app.Keys.Type('x');
        shipped.Run(0.1);
        Assert.Null(app.FindButton("Accept"));
        app.Click("Privacy");
        app.Click("Terms");
        foreach (char digit in "15")
            app.Keys.Type(digit);
        app.Click("Accept", seconds: 1);
        GoogleFamilyPolicyManager.CheckGoogleFamilyPolicy(grades.Add);

        Assert.Equal([Enum_AgeGrade.Teen, Enum_AgeGrade.Teen], grades);
        app.Clock.MoveCalendar(TimeSpan.FromDays(366));
        Assert.Equal(Enum_AgeGrade.MaturAudience, GoogleFamilyPolicyManager.GetSavedAgeGrade());
        Assert.Equal(["/pp.html", "/ts.html"], shipped.OpenedLinks.Select(static link => link.AbsolutePath));
        Assert.False(PopupManager.Instance.AreThereActivePopups);
        Assert.Empty(shipped.Errors);
    }
}
