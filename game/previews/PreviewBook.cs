using Gildbrook.Contract.Content;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Assets;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Previews;

/// <summary>Small scenes that show one thing each. <c>--preview NAME</c> opens one.</summary>
public static class PreviewBook
{
    private const string SceneName = "Preview";

    /// <summary>Functions that fill the current scene with a preview, by the preview's name.</summary>
    public static IReadOnlyDictionary<string, Action> All { get; } = new SortedDictionary<string, Action>(new Dictionary<string, Action>(
    [
        .. ScreenPreviews.All,
        .. LeaguePreviews.All,
        .. HomePreviews.All,
        .. LevelStartPreviews.All,
        .. RewardPreviews.All,
        .. BoardPreviews.All,
        .. SkillPreviews.All,
    ])
    {
        ["level-1"] = static () => PlayLevel(1),
        ["level-cheats"] = static () =>
        {
            LevelConsole.IsWanted = true;
            PlayLevel(20);
        },
        ["level-booster-for-ad"] = static () => PlayLevel(12, FreeBooster.ShowWithGoals),
        ["level-goals-between-hosts"] = static () => PlayLevel(
            12, static (goals, isHard, onClosed) => OnCanvas(PopupIngameStartSlide.Build(goals, isHard, onClosed))),
        ["carousel"] = static () => OnCanvas(new TestFlows()),
        ["particles"] = static () => App.Current.Scenes.Add(new ParticleGallery()),
        ["ads"] = static () => OnCanvas(UiApplovinMaxTestPanel.Build()),
        ["download"] = static () => OnCanvas(DownloadShow.Build()),
        ["furniture"] = static () => OnCanvas(FurnitureShow.Build(BundleShelf.Rooms)),
        ["home-effects"] = static () => OnCanvas(HomeEffectGallery.Make()),
        ["pictures"] = static () => OnCanvas(AssetGalleries.MakePictures()),
        ["sounds"] = static () => OnCanvas(AssetGalleries.MakeSounds()),
        ["timed-effects"] = static () => OnCanvas(TimedEffects.Make()),
        ["widgets"] = static () => OnCanvas(new WidgetGallery()),
    }, StringComparer.Ordinal);

    /// <summary>
    /// Finds a preview by its name. The name of a room's preview can end with the code of another room, such as
    /// "room-half-10021".
    /// </summary>
    public static Action? Find(string name)
    {
        int end = name.LastIndexOf('-');
        return end > 0
            && int.TryParse(name[(end + 1)..], out int code)
            && HomePreviews.Rooms.TryGetValue(name[..end], out Action<int>? show)
            ? () => show(code)
            : All.GetValueOrDefault(name);
    }

    /// <summary>Makes the rooms of a server's folder available without a download.</summary>
    public static void TakeRooms(IFileStore served)
    {
        foreach (string file in served.List(ContentPaths.Folder))
        {
            string name = file[(file.LastIndexOf('/') + 1)..];
            if (ContentPaths.FindRoom(name) is null || BundleShelf.Open(name, () => served.OpenRead(file)) is not { } bundle)
                continue;

            BundleShelf.Put(bundle);
            (App.Current.Options.Pictures as ShippedPictures)?.Take(bundle);
        }
    }

    public static void Open(string name) => Open(All[name]);

    public static void Open(Action build)
    {
        BackButtonHandler.Instance.StartBackButtonEvent(static () => { });
        App.Current.Scenes.Register(SceneName, build);
        App.Current.Scenes.Load(SceneName);
    }

    private static void PlayLevel(int number, GoalSlide? showGoals = null) =>
        LevelTrial.Start(LevelCatalogue.Find(App.Current.Options.PackageFiles, number)!, showGoals);

    private static void OnCanvas(SceneObject item) => App.Current.Scenes.Add(new Canvas { item });
}
