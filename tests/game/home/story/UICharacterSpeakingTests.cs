using System.Numerics;
using Gildbrook.Content;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Home;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Interface;
using Gildbrook.Game.Content;
using Gildbrook.Game.Home;
using Gildbrook.Game.Home.Story;
using Gildbrook.Game.Tests.Data.Network;

namespace Gildbrook.Game.Tests.Home.Story;

public sealed class UICharacterSpeakingTests
{
    [Fact]
    public void A_line_from_a_server_that_names_no_whole_place_is_read_all_the_same()
    {
        using var game = new ServedGame();
        var canvas = new Canvas("Front");
        game.App.Scenes.Add(canvas);
        UICutscene cutscene = UICutscene.AddTo(canvas, UIEpisodeView.AddTo(canvas, static () => { }));
        bool hasEnded = false;
        cutscene.Play(new CutsceneDataContainer { cutsceneScripts = [new CutsceneScript { lookAt = [[], [5]] }] }, () => hasEnded = true);
        game.App.Click("NextLine", seconds: 2);
        Assert.True(hasEnded);
    }

    [Fact]
    public void The_hosts_take_turns_in_a_dialogue_and_leave_the_room_as_it_was()
    {
        using var game = new ShippedApp();
        var canvas = new Canvas("Front");
        game.App.Scenes.Add(canvas);
        UIEpisodeView view = UIEpisodeView.AddTo(canvas, static () => { });
        CutsceneScript[] lines =
        [
            new() { characterName = "Rosalind", characterType = "rosalind_happy", pos = 1, lookAt = [[300, -320]] },
            new() { characterName = "Barnaby", characterType = "barnaby_sad", pos = 2 },
            new() { characterName = "Rosalind", characterType = "rosalind_thinking", pos = 1, lookAt = [[300, -320]] },
        ];
        UICutscene cutscene = UICutscene.AddTo(canvas, view);
        for (int dialogue = 0; dialogue < 2; dialogue++)
        {
            cutscene.Play(new CutsceneDataContainer { cutsceneScripts = lines }, static () => { });
            Assert.Equal(("Rosalind", "rosalind_happy", 1, true, 1.3f), Read());
            Assert.Equal(("Barnaby", "barnaby_sad", 2, false, 1), Read());
            Assert.Equal(("Rosalind", "rosalind_thinking", 2, true, 1.3f), Read());
            game.Run(2);
            Assert.Empty(game.Senses.Look(game.App, "character", "dialogue"));
            Assert.Equal((Vector2.Zero, Vector3.One), (view.Root.At, view.Root.LocalScale));
        }

        // Returns the name in the balloon, the host in the light, the number of hosts, whether the balloon points left, and the zoom.
        (string, string, int, bool, float) Read()
        {
            game.App.Until(() => game.App.FindButton("NextLine") is not null);
            game.Run(1);
            game.App.Until(IsAnyoneBlinking);
            game.App.Until(() => !IsAnyoneBlinking());
            Assert.Equal(1, canvas.Find("Hint")!.LocalScale.X);
            Image[] images = [.. canvas.GetAll<Image>().Where(static image => image.IsRunning)];
            Image balloon = images.Single(static image => image.PictureName == "dialogue_balloon");
            Image speaker = images.Single(
                static image => image.PictureName.StartsWith("character", StringComparison.Ordinal) && image.Tint == Color.White);
            string name = balloon.Object.Find("Name")!.GetAll<Label>().Single().Text;
            int hosts = game.Senses.Look(game.App, "character").Length;
            var line = (name, speaker.PictureName["character_".Length..], hosts, balloon.IsMirrored, view.Root.LocalScale.X);
            game.App.Click("NextLine", seconds: 0.1);
            return line;
        }

        bool IsAnyoneBlinking() =>
            Array.Exists(game.Senses.Look(game.App, "character"), static name => name.EndsWith("_lids", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    public void Every_line_fits_into_the_balloon_in_large_letters(string language)
    {
        const float SmallestSize = 40;
        using var game = new ShippedApp(language);
        var speaking = new UICharacterSpeaking();
        game.App.Scenes.Add(new Canvas { speaking });
        Label text = speaking.GetAll<Label>().First(static label => label.Wraps);
        var content = GameContent.Open(ContentFolder.ServedPath);
        Assert.All(content.Episodes, room =>
        {
            string texts = Directory.GetFiles(ContentFolder.ServedPath, $"{room.EpisodeCode}.csv", SearchOption.AllDirectories).Single();
            RoomBook.ReadTexts(room.EpisodeCode, File.ReadAllText(texts));
            Assert.All(room.cutscenePrologue.cutsceneScripts.Concat(room.cutsceneEpilogue.cutsceneScripts), line =>
            {
                speaking.SetInfo(line, static () => { });
                Vector2 area = ((Box)text.Object).Size;
                Assert.True(text.FittedSize >= SmallestSize && text.TextSize.X <= area.X && text.TextSize.Y <= area.Y, text.Text);
            });
        });
    }

    [Fact]
    public void Everything_that_the_hosts_talk_about_is_visible_between_them()
    {
        using var game = new ServedGame();
        var canvas = new Canvas("Room");
        var speaking = new UICharacterSpeaking();
        canvas.Add(speaking);
        game.App.Scenes.Add(canvas);
        UIEpisodeView view = UIEpisodeView.AddTo(canvas, static () => { });

        foreach (int code in ServedGame.Rooms)
        {
            EpisodeData room = game.GetRoom(code);
            foreach (CutsceneScript line in room.cutscenePrologue.cutsceneScripts.Concat(room.cutsceneEpilogue.cutsceneScripts))
            {
                speaking.SetInfo(line, static () => { });
                foreach (Vector2 thing in line.Things)
                {
                    view.LookAt(thing, speaking.FreeView);
                    game.Run(0.7);
                    Vector2 seen = view.Root.At + (thing * view.Root.LocalScale.X);
                    Assert.True(speaking.FreeView.Contains(seen), $"{line.textKey}: {seen}");
                }
            }
        }
    }
}
