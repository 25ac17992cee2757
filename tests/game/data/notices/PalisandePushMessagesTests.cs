using Gildbrook.Contract.Player;
using Gildbrook.Engine;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data.Notices;

namespace Gildbrook.Game.Tests.Data.Notices;

public sealed class PalisandePushMessagesTests
{
    /// <summary>A virus scanner may still read the new file when the player returns.</summary>
    [Fact]
    public void Notices_are_taken_back_while_another_program_reads_their_file()
    {
        using var app = new App(new AppOptions { DataFiles = new HeldFiles(new MemoryFiles()) { IsHeld = false, IsPinned = true } });
        PalisandePushMessages.SetAllNotifications(new LifeInfo { remainTime = -1 });
        Assert.NotNull(PalisandePushMessages.TakeDue());
        PalisandePushMessages.SetAllNotifications(new LifeInfo { remainTime = -1 });

        PalisandePushMessages.ClearAllNotifications();
        Assert.Null(PalisandePushMessages.TakeDue());
    }

    [Theory]
    [InlineData(0, "New_Life Lives_Full")]
    [InlineData(4, "Lives_Full")]
    [InlineData(5, "")]
    public void A_player_who_is_away_is_reminded_of_new_lives_and_each_day_for_a_week(int lives, string reminders)
    {
        using var shipped = new ShippedApp();
        PalisandePushMessages.SetAllNotifications(new LifeInfo { life_count = lives, remainTime = 600 });
        List<string> due = [];
        for (int day = 0; day < 9; day++)
        {
            shipped.App.Clock.MoveCalendar(TimeSpan.FromDays(1));
            while (PalisandePushMessages.TakeDue() is { } notice)
                due.Add(notice.text);
        }

        IEnumerable<string> terms = reminders.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Concat(Enumerable.Range(1, 7).Select(static day => $"Day_{day}"));
        Assert.Equal(terms.Select(static term => LocalizationText.Show($"Push_{term}")), due);
    }
}
