using Gildbrook.Contract.Events;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Player;
using Gildbrook.Contract.Rules;
using Gildbrook.Contract.Support;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Animation;
using Gildbrook.Game.Framework.Effects;
using Gildbrook.Game.Framework.Pooling;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Framework.Timing;
using Gildbrook.Game.Home.Story;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Ingame.Popups;
using Gildbrook.Game.Ingame.Start;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Lobby.League;
using Gildbrook.Game.Lobby.Lives;
using Gildbrook.Game.Lobby.PiggyBank;
using Gildbrook.Game.Lobby.Popups;
using Gildbrook.Game.Lobby.Promotion;
using Gildbrook.Game.Lobby.Rewards;
using Gildbrook.Game.Lobby.Rewards.Effects;
using Gildbrook.Game.Lobby.Sale;
using Gildbrook.Game.Lobby.Shop;
using Gildbrook.Game.Services;
using Gildbrook.Game.Services.Ads;
using Gildbrook.Game.Services.Age;
using Gildbrook.Game.Services.Intro;
using Gildbrook.Game.Services.Social;
using Gildbrook.Game.Services.Support;

namespace Gildbrook.Game.Previews;

/// <summary>Popups and what fills the screen, over the title picture, in the states that look different.</summary>
internal static class ScreenPreviews
{
    public static IEnumerable<KeyValuePair<string, Action>> All =>
    [
        new("popup-options", static () => ShowOptions(hasPlayed: true)),
        new("popup-options-new-player", static () => ShowOptions(hasPlayed: false)),
        new("popup-exit", static () => Show(ExitPopup.Build)),
        new("popup-error", static () => ShowError(LocalizationText.Show("Error_Fatal", 444, "FatalError"))),
        new("popup-shades", ShowShades),
        new("popup-end-game", static () =>
        {
            AddBackground();
            App.Current.Scenes.Add(PopupCanvas.Make());
            OM_CrossPromotionBase.Instance.currentCrossPromotionData = new CrosspromotionData { url = Framework.DefineValues.StorePage };
            PopupManagerFNW.Instance.Show<PopupEndGame>(PopupEndGame.Build).Set(App.Current.Quit);
        }),
        new("popup-unsaved", static () => Show(UnsavedPopup.Build)),
        new("popup-connection-lost", static () => Show(NoticePopup.BuildConnectionLost)),
        new("popup-level-damaged", static () =>
        {
            AddBackground();
            App.Current.Scenes.Add(PopupCanvas.Make());
            NoticePopup.ShowLevelRefused();
        }),
        new("popup-link-copied", static () => Show(NoticePopup.BuildLinkCopied)),
        new("popup-age", static () => Show(GoogleFamilyPolicyPopup.Build)),
        new("screen-capture", static () =>
        {
            AddBackground();
            App.Current.Scenes.Add(new Canvas { ScreenCaptureAndSend.Build() });
        }),
        new("popup-update", static () => ShowUpdate(isForced: false)),
        new("popup-update-forced", static () => ShowUpdate(isForced: true)),
        new("popup-room-reward", static () =>
        {
            RoomBook.ReadTexts(EpisodeData.FirstCareerCode);
            EpisodeData room = RoomBook.Find(EpisodeData.FirstCareerCode)!;
            room.listDecorationSlots.ForEach(static slot => slot.CurrnetSelectedItemIdx = 0);
            AddBackground();
            App.Current.Scenes.Add(PopupCanvas.Make());
            ((EpisodeRewardPopup)PopupManager.Instance.ShowPopup(EpisodeRewardPopup.Build)).SetData(room);
        }),
        new("popup-review", static () => Show(ReviewPopup.Build)),
        new("popup-max-level", static () => Show(PopUpMaxLevelAlert.Build)),
        new("popup-new-room", static () => Show(PopUpNewEpisodeAlert.Build)),
        new("popup-event", static () =>
        {
            DataManager.UserInfo.periodEpisodeInfo.episodeCode = EpisodeData.FirstLimitedTimeCode;
            Show(SpecialEpisodeInfoPopup.Build);
        }),
        new("popup-bonus-life", static () => Show(BonusLifePopup.Build)),
        new("popup-party-guide", static () => Show(PopUpPartyTimeGuide.Build)),
        new("party-time", static () => PartyShow.Start(level: 12)),
        new("party-streak", static () => ShowParty(wins: 3, lost: 0)),
        new("party-streak-lost", static () => ShowParty(wins: 0, lost: 3)),
        new("popup-party-moves", static () => Show(static () => PopUpPartyTimeBuyMove.Build(isHard: false))),
        new("popup-party-moves-hard", static () => Show(static () => PopUpPartyTimeBuyMove.Build(isHard: true))),
        new("popup-buy-life", static () =>
        {
            DataManager.LifeData.life_count = 0;
            Show(BuyLifePopup.Build);
        }),
        new("popup-jewel-shop", static () => Show(PopUpProductStore.Build)),
        new("popup-jewel-shop-older", static () => Show(PopUpJewelStore.Build)),
        new("popup-item-shop-older", static () =>
        {
            DataManager.MyInfo.current_game_level = 50;
            Fill<PopUpIngameItemShop>(Show(PopUpIngameItemShop.Build), popup => popup.SetData((int)Enum_ItemIID.Hammer, null));
        }),
        new("popup-item-for-ad", static () =>
            Fill<PopUpIngameItemRewardAD>(Show(PopUpIngameItemRewardAD.Build), popup => popup.SetData((int)Enum_ItemIID.Rocket_V))),
        new("popup-item-bundle", static () =>
            Fill<ItemBundlePopup>(Show(ItemBundlePopup.Build), popup => popup.SetData((int)Enum_ItemIID.Hammer, static () => { }))),
        new("popup-starter-pack", static () => Show(OfferPopup.BuildStarterPack)),
        new("popup-special-offer", static () =>
        {
            TimeManager.Add(Framework.DefineValues.SPECIAL_OFFER_TIMER, 100000, 1);
            Show(PopupSpecialOffer.Build);
        }),
        new("popup-sale", static () =>
        {
            SaleSpec sale = DataManager.UserInfo.ev_saleInfo;
            (sale.title_url, sale.bg_url, sale.illust_url, sale.tag_url) = ("sale_title.png", "sale_card.png", "sale_hosts.png", "sale_tag.png");
            sale.expose_list =
            [
                new ExposeList { pid = 11, bundle_1_cnt = 200 },
                new ExposeList { pid = 1, name = "black_tier1_99", cash = 150, discountrate_tag = "75", bundle_1_id = 2, bundle_1_cnt = 3, bundle_2_id = 6, bundle_2_cnt = 2 },
                new ExposeList { pid = 2, name = "black_tier1_199", cash = 400, discountrate_tag = "80", bundle_1_id = 2, bundle_1_cnt = 6, bundle_2_id = 6, bundle_2_cnt = 5, bundle_3_id = 3, bundle_3_cnt = 3, bundle_4_id = 19, bundle_4_cnt = 3600 },
            ];
            sale.purchase_list = [new PurchaseList { pay_id = 1 }];
            Show(PopupSale.Build);
        }),
        new("popup-season-pack", static () => Show(OfferPopup.BuildSeasonPack)),
        new("popup-piggy-bank", static () => ShowPiggyBank(jewels: 210)),
        new("popup-piggy-bank-full", static () => ShowPiggyBank(jewels: 450)),
        new("popup-level-start", static () => ShowLevelStart(Enum_Ingame_TutorialCode.None)),
        new("popup-level-start-unlimited", static () =>
        {
            TimeManager.Add(nameof(BOOSTER_IID.ROCKET), 5025, 1);
            TimeManager.Add(nameof(BOOSTER_IID.WILD), 6, 1);
            ShowLevelStart(Enum_Ingame_TutorialCode.None);
        }),
        new("popup-level-start-random", static () => ShowLevelStart(Enum_Ingame_TutorialCode.None, static () => LevelStartPopup.Build(isNew: false))),
        new("popup-level-retry", static () => ShowLevelStart(Enum_Ingame_TutorialCode.None, PopupGamePlay.Build)),
        new("popup-folds", static () =>
        {
            ShowLevelStart(Enum_Ingame_TutorialCode.None);
            Fold(App.Current.Scenes.Find<PopupTween>()!);
        }),
        new("popup-level-start-gift", static () => ShowLevelStart(Enum_Ingame_TutorialCode.Rocket)),
        new("popup-nothing-fits", static () => PopupIngameNoPossibleMoves.Show(AddBackground(), static () => { })),
        new("popup-ad-wait", static () => Show(PopupRewardADWait.Build)),
        new("popup-out-of-moves", static () => Show(static () => PopupIngameOutOfMoves.Build([new GoalView(new GoalCount("goldbar_1x1", 2)), new GoalView(new GoalCount("obstacle_woodbox_3", 1))], isHard: true, RewardAd.MovesAtEnd))),
        new("popup-out-of-moves-full", static () => Show(static () => PopupIngameOutOfMoves.Build(
            [new GoalView(new GoalCount("goldbar_1x1", 2)), new GoalView(new GoalCount("obstacle_woodbox_3", 0)), new GoalView(new GoalCount("block_red", 120)), new GoalView(new GoalCount("block_blue", 1))], isHard: true, ad: null, new UILeaguePopupCharacter { IsShown = true }, tickets: 3))),
        new("level-lost", static () =>
        {
            AddBackground();
            LostLevel.Show(29, [new GoalCount("goldbar_1x1", 2), new GoalCount("obstacle_woodbox_3", 1)], costsLife: true, static () => { });
        }),
        new("reward", static () => ShowReward(level: 3, jewels: 0)),
        new("reward-jumps", ShowJumps),
        new("reward-before-ad", static () => ShowReward(level: 24, jewels: 0, announcesAd: true)),
        new("reward-piggy-bank", static () => ShowReward(level: 24, jewels: 210)),
        new("reward-piggy-bank-full", static () => ShowReward(level: 24, jewels: 550)),
        new("social-login", static () =>
        {
            AddBackground();
            FacebookLogin.Instance.FBLogin(null);
        }),
        new("loading", static () =>
        {
            AddBackground();
            UILoadingBlocker.Instance.ShowLoadingBlocker(bHideLoadingAnimation: false);
        }),
        new("intro", static () => IntroFilm.Play(static () => AddBackground())),
        new("ripple", static () => AddBackground().Add(new RipplePostProcessor())),
        new("wave", static () => AddBackground().Add(new WaveExplosionPostProcessing())),
        new("level-enter", static () => EnterLevel(difficulty: 1)),
        new("level-enter-hard", static () => EnterLevel(difficulty: 0)),
    ];

    public static PopupBase Show(Func<SceneObject> build)
    {
        AddBackground();
        App.Current.Scenes.Add(PopupCanvas.Make());
        return PopupManager.Instance.ShowPopup(build);
    }

    private static void Fill<T>(PopupBase popup, Action<T> fill)
        where T : PopupBase => fill((T)popup);

    /// <summary>A notice on each shade. The lighter one's was made before, and hears its words on its way in.</summary>
    private static void ShowShades()
    {
        Canvas canvas = AddBackground();
        App.Current.Scenes.Add(PopupCanvas.Make());
        var kept = new Template("Kept", ErrorPopup.Build);
        kept.CreatePool(1);
        canvas.Add(new ButtonRow(gap: 30)
        {
            new PlateButton("Dark", Plate.Teal, "Dark", static () => PopupManager.Instance.ShowPopup(ReviewPopup.Build)),
            new PlateButton("Light", Plate.Teal, "Light", () => PopupManager.Instance.ShowPopup(
                () => kept.Spawn(PopupLibrary.Instance!.Object),
                shade: PopupShade.Light,
                runBeforePlayIn: static popup => ((ErrorPopup)popup).SetErrorMessage("Light", null))),
            new PlateButton("None", Plate.Teal, "None", static () => PopupManager.Instance.ShowPopup(ReviewPopup.Build, shade: PopupShade.None)),
        });
    }

    private static void ShowError(string message) =>
        Fill<ErrorPopup>(Show(ErrorPopup.Build), popup => popup.SetErrorMessage(message, null));

    private static void ShowOptions(bool hasPlayed)
    {
        if (hasPlayed)
        {
            (DataManager.MyInfo.tr_uid, DataManager.MyInfo.user_name) = ("10482257", "Marmalade");
            GetFAQButtonStatus.FAQButtonState = Enum_FAQButtontate.Show_Email;
        }

        Show(OptionPopup.Build);
    }

    private static void ShowUpdate(bool isForced) =>
        Fill<ForceUpdatePopup>(
            Show(ForceUpdatePopup.Build),
            popup => popup.Init(isForced, "Update_Title", "Update_Message", Framework.DefineValues.StorePage));

    /// <param name="gift">The booster whose turn it is to be tried for free.</param>
    private static void ShowLevelStart(Enum_Ingame_TutorialCode gift, Func<SceneObject>? build = null)
    {
        const int Level = 30;
        DataManager.MyInfo.current_game_level = Level;
        DataManager.LifeData.life_count = 1;
        DataManager.MyInfo.SetItemCount((int)BOOSTER_IID.TNT, 2);
        GameOptionInfo.InitGameOption([new OptionInfo { oid = OptionNumber.MaxLevel, option_value = "100" }]);
        DataManager.GameInfo.tutorialIngameList.Add(new TutorialIngameData { tid = (int)Enum_Ingame_TutorialCode.Rocket, gid = Level });
        DataManager.UserInfo.tutorialIngameProgressList = [gift];
        FenLarkGlobalDataStorage.Instance.loadLevelDataFNW = LevelCatalogue.Find(App.Current.Options.PackageFiles, Level);
        Show(build ?? (static () => LevelStartPopup.Build(isNew: true)));
    }

    /// <param name="wins">In a row.</param>
    /// <param name="lost">As many had been won before the last level.</param>
    private static void ShowParty(int wins, int lost)
    {
        DataManager.ContentsDataInfo.InitPartyTime(new NetPartyTimeDataOnLogin { oneClearReainTime = 100000, oneClearStep = wins, LastStepJustBeforeLoss = lost });
        ShowLevelStart(Enum_Ingame_TutorialCode.None);
    }

    /// <summary>The window closes and opens again and again.</summary>
    private static void Fold(PopupTween window) => window.Object.TweenNothing(2).OnEnd(() => window.ClosePopup(() => window.Object.TweenNothing(0.6f).OnEnd(() =>
    {
        window.ShowPopup(callback: null);
        Fold(window);
    })));

    private static void ShowPiggyBank(int jewels)
    {
        PiggyBankInfo.Data = MakePig(jewels);
        Show(PopUpPiggyBank.Build);
    }

    private static PiggyBankData MakePig(int jewels) =>
        new() { isLoaded = true, piggyNum = 1, piggyEachCoin = 30, piggyNeedCoin = Math.Max(jewels, 400), piggySavedCoin = jewels };

    private static void ShowReward(int level, int jewels, bool announcesAd = false)
    {
        AddBackground();
        App.Current.Scenes.Add(PopupCanvas.Make());
        GameOptionInfo.InitGameOption(DataManager.GameInfo.optionList);
        DataManager.MyInfo.current_game_level = level + 1;
        if (jewels > 0)
            PiggyBankInfo.Data = MakePig(jewels);
        PopupLevelReward.Show(new LevelReward(level, 85, 6, new Vector2(200, 600), CanGrow: true) { AnnouncesAd = announcesAd }, static () => { });
    }

    /// <summary>A coin hops over two jewels into the piggy bank; a third jewel flies there along its way points.</summary>
    private static void ShowJumps()
    {
        Canvas canvas = AddBackground();
        Box[] stops = [.. ((string[])["icon_jewel", "icon_jewel", "piggy_1"]).Select(static (picture, i) =>
            new Box("Stop", at: (-300 + (400 * i), -100), size: (140, 140)) { new Image(picture) })];
        foreach (Box stop in stops)
            canvas.Add(stop);
        var coin = new IconJumpTween([.. stops.Select(static (stop, i) => new IconJumpTweenData(stop, Delay: 0.3f, JumpPower: 260 - (60 * i), Duration: 0.5f))]);
        canvas.Add(new Box("Coin", at: (-700, -100), size: (110, 110)) { new Image("icon_coin"), coin });
        coin.Do(static () => App.Current.Sound.Play(Framework.SoundNames.SFX_FINALE_GET_COIN), onComplete: null);

        var way = new TweenPathControl(2.2f, new(-350, 380), new(100, 180), default) { Delay = 0.3f, Ease = Ease.InOutSine };
        var jewel = new RewardFlight("icon_jewel", new Vector2(-760, 200)) { way };
        canvas.Add(jewel);
        way.SetDestinationObject(stops[^1]);
        way.Do(1, jewel.Spin, () => jewel.Land());
    }

    private static void EnterLevel(int difficulty)
    {
        AddBackground();
        UILoadingBlocker.Instance.ShowGameEnterEffect(new LevelDataByFNW { gid = 12, difficulty = difficulty });
        UILoadingBlocker.Instance.LetsLevelStart(static () => { });
    }

    private static Canvas AddBackground() =>
        App.Current.Scenes.Add(new Canvas("Town", order: 0) { new Box("Picture", anchor: Anchor.Fill) { new Image("title_bg") } });
}
