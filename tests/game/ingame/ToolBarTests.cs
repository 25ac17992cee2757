using System.Globalization;
using Gildbrook.Engine;
using Gildbrook.Engine.Input;
using Gildbrook.Engine.Interface;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Objects.Blocks;
using Gildbrook.Game.Puzzle.State;
using Gildbrook.Game.Puzzle.Turns;

namespace Gildbrook.Game.Tests.Ingame;

/// <summary>Uses the tools beside the board as a player does, and checks everything that the player sees and hears.</summary>
public sealed class ToolBarTests : IDisposable
{
    private const string Nothing = "board USERTURN, shade 0.0";

    /// <summary>All sounds of tools. Those of the board are left out.</summary>
    private static readonly string[] _sounds =
    [
        SoundNames.SFX_ITEM_SELECT, SoundNames.SFX_ITEM_PUT_BACK, SoundNames.SFX_ITEM_AIM, SoundNames.SFX_ITEM_HAMMER,
        SoundNames.SFX_ITEM_DRILL, SoundNames.SFX_LOCKED,
    ];

    private readonly ShippedApp _shipped = new();

    private App App => _shipped.App;

    private GameEngine Engine => App.Scenes.Find<GameEngine>()!;

    public void Dispose() => _shipped.Dispose();

    [Theory]
    [InlineData(
        "ToolHammer",
        "ToolRocket_V",
        new[] { SoundNames.SFX_ITEM_AIM, SoundNames.SFX_ITEM_HAMMER, SoundNames.SFX_ITEM_HAMMER, SoundNames.SFX_ITEM_HAMMER })]
    [InlineData("ToolRocket_V", "ToolHammer", new[] { SoundNames.SFX_ITEM_AIM, SoundNames.SFX_ITEM_DRILL })]
    public void A_tool_is_chosen_exchanged_put_back_and_used(string tool, string other, string[] strike)
    {
        // The tools of an earlier level must not interfere.
        Start(44);
        App.Scenes.Register("Nothing", static () => { });
        App.Scenes.Load("Nothing");
        App.Tick();
        Start(45);
        Assert.Equal(Nothing, Look());

        Click(other);
        Assert.Equal($"{other} chosen, board ITEM, hint, shade 0.5", Look());
        Click(tool);
        Assert.Equal($"{tool} chosen, board ITEM, hint, shade 0.5", Look());
        Click(tool);
        Assert.Equal(Nothing, Look());
        Assert.Equal([SoundNames.SFX_ITEM_SELECT, SoundNames.SFX_ITEM_SELECT, SoundNames.SFX_ITEM_PUT_BACK], Listen());

        Click(tool);
        App.Keys.Add(KeyCommand.Back);
        App.Run(0.3);
        Assert.Equal((Nothing, false), (Look(), PopupManager.Instance.AreThereActivePopups));

        Click(tool);
        Listen();
        BoardCell cell = Engine.Board!.Cells.First(static cell => cell.block is NormalBlock { layered: null });
        App.Click(App.Screen.View.WorldToScreen(cell.GetWorldPosition()));
        App.Run(0.3);
        Assert.Equal($"{tool} chosen, board ITEM, shade 0.0, buttons off", Look());
        App.Until(() => Engine.State == E_EngineState.USERTURN);
        Assert.Equal(Nothing, Look());
        Assert.Equal(strike, Listen());
        Assert.Empty(_shipped.Errors);
    }

    [Fact]
    public void A_locked_tool_only_rattles()
    {
        Start(17);
        Click("ToolRocket_V");
        Assert.Equal((Nothing, SoundNames.SFX_LOCKED), (Look(), string.Join(' ', Listen())));
    }

    private void Start(int level) => _shipped.StartLevel(_shipped.FindLevel(level));

    private void Click(string tool) => App.Click(tool, seconds: 0.3);

    private IEnumerable<string> Listen() => _shipped.Senses.ListenToEach().Where(_sounds.Contains);

    /// <summary>Describes the tools and what is shown while one is being aimed.</summary>
    private string Look()
    {
        string hint = LocalizationText.Show("Ingame_Tool_Aim");
        float shade = App.Scenes.FindAll<Image>().Single(static image => image.Object is { Name: "Shade", Parent.Name: "Room" }).Tint.Alpha;
        List<string> parts =
        [
            .. App.Scenes.FindAll<Image>().Where(static image => image.PictureName == "panel_slot_on")
                .Select(static image => $"{image.Object.Name} chosen"),
            $"board {Engine.State}",
        ];
        if (App.Scenes.FindAll<Label>().Any(label => label.IsRunning && label.Text == hint))
            parts.Add("hint");
        parts.Add(string.Create(CultureInfo.InvariantCulture, $"shade {shade:0.0}"));
        if (App.FindButton("ToolHammer") is null && App.FindButton("Settings") is null)
            parts.Add("buttons off");
        return string.Join(", ", parts);
    }
}
