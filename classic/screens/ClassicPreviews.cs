using System.Globalization;
using Gildbrook.Contract.Json;
using Gildbrook.Engine.Storage;

namespace Gildbrook.Classic.Screens;

/// <summary>The board's levels without a lobby: one that ends begins again.</summary>
public static class ClassicPreviews
{
    private const int LevelCount = 24;

    public static IReadOnlyDictionary<string, Action> All { get; } = Enumerable.Range(1, LevelCount)
        .Select(static number => KeyValuePair.Create(string.Create(CultureInfo.InvariantCulture, $"classic-{number:00}"), (Action)(() => Play(number))))
        .Concat(Enumerable.Range(0, (EffectTable.Lines.Count() + EffectGallery.APage - 1) / EffectGallery.APage)
            .Select(static page => KeyValuePair.Create($"classic-effects-{page + 1}", (Action)(() => App.Current.Scenes.Add(new Canvas { new EffectGallery(page) })))))
        .ToDictionary();

    private static void Play(int number)
    {
        App app = App.Current;
        LevelData level = RecordJson.Read<List<LevelData>>(app.Options.PackageFiles.ReadText("classic/levels.json")!)!.First(level => level.gid == number);
        if (!SceneController.IsActivated)
            SceneObject.Spawn("SceneController").Add(new SceneController()).Object.Keep();
        app.Scenes.Register(nameof(EnumSceneNames._2_Lobby), () => ClassicScene.Open(level, EnumSceneNames._2_Lobby));
        ClassicScene.Open(level, EnumSceneNames._2_Lobby);
    }
}
