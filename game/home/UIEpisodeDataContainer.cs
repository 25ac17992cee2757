using Gildbrook.Contract.Home;
using Gildbrook.Contract.Player;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Delivery;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Data.Rooms;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Events;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Home.Picker;
using Gildbrook.Game.Home.Slots;
using Gildbrook.Game.Home.Story;
using Gildbrook.Game.Home.Tutorials;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Events;
using Gildbrook.Game.Services.Analytics;

namespace Gildbrook.Game.Home;

/// <summary>The room that the player is in, of the career or the limited-time event: shows it, offers what may be furnished next, and tells its story.</summary>
public sealed class UIEpisodeDataContainer : Component
{
    /// <summary>So long an arrow shows newcomers the way on.</summary>
    private const int LastPointedLevel = 15;

    private readonly List<UIEpisodeSlotItem> _mySlotList = [];
    private readonly UIEpisodeView _view;
    private readonly UICutscene _uiCutscene;
    private readonly RoomEnding _ending;
    private readonly UIEpisodeSelectWindow _selectWindow;
    private RoomButtons? _roomButtons;
    private List<DecorationItemSlot> _slotPriority = [];
    private EpisodeData _episodeData = new();

    private UIEpisodeDataContainer(Canvas room, Canvas front)
    {
        _view = UIEpisodeView.AddTo(room, OnClickBackground);
        SelectWindow = UISlotItemSelectWindow.AddTo(front);
        _uiCutscene = UICutscene.AddTo(front, _view);
        _ending = new RoomEnding(_uiCutscene, UIEpisodeClearEffect.AddTo(front, _view.Root), () => _selectWindow!.OpenEpisodeSelectWindow(EPISODE_TYPE.CAREER));
        _selectWindow = UIEpisodeSelectWindow.AddTo(front, SwitchEpisode);
    }

    public UISlotItemSelectWindow SelectWindow { get; }

    /// <summary>The hosts are talking.</summary>
    public bool IsActiveCutscene => _uiCutscene.IsPlaying;

    /// <summary>The very first room, before anything is bought there.</summary>
    private bool IsFirstTime => _episodeData.EpisodeCode == EpisodeData.FirstCareerCode
        && Progress.GetPlacedSlotCount() == 0
        && DataManager.UserInfo.TutorialAvailibilityCheck(Enum_TutorialCode.FirstSlot);

    private static EpisodeProgressInfo Progress => DataManager.CurrentRooms.CurrentEpisodeProgressInfo!;

    /// <summary>Lays the room below the lobby's frame, and all that belongs to it above.</summary>
    public static void AddToScene()
    {
        var room = new Canvas("Room", order: 0);
        var front = new Canvas("Home", order: 3);
        room.Add(new UIEpisodeDataContainer(room, front));
        App.Current.Scenes.Add(room);
        App.Current.Scenes.Add(front);
    }

    /// <param name="isUserSwitch">The player has chosen this room: a finished one plays its end again.</param>
    /// <returns>False when there is no such room; then the old one stays.</returns>
    public bool LoadEpisodeData(int episodeCode, bool isUserSwitch)
    {
        if (EpisodeAssetManager.FindRoom(episodeCode) is not { } room)
        {
            App.Log.Error($"There is no room {episodeCode}.");
            return false;
        }

        RoomBook.ReadTexts(episodeCode);
        DownloadLanguageText.CheckAndUpdateEpisodeText(episodeCode, callBack: null);
        _episodeData = room;
        _slotPriority = [];
        room.UpdateSlotList(DataManager.AlteredDecorationItemSlotInfo.GetNewerVersionSlotList(episodeCode));
        DataManager.CurrentEnteredEpisodeType = room.IsCareer ? EPISODE_TYPE.CAREER : EPISODE_TYPE.SPECIAL;
        DataManager.CurrentRooms.SetCurrentEpisodeData(room);
        PlayAmbience();
        GenerateSlots();
        if (DataManager.IsFirstLobbyOnThisSession && !isUserSwitch)
            AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL("03. Loading Resources Finished");
        Begin(isUserSwitch);
        return true;
    }

    public void SlotSelected(UIEpisodeSlotItem tapped)
    {
        if (_mySlotList.Exists(static slot => slot.IsNowSelected))
        {
            // The second half of a double click is not meant to take back the first.
            if (!SelectWindow.IsOpening)
                OnCancelSlotItemSelect();
            return;
        }

        if (tapped.currentState == EnumEpisodeSlotState.NotActivated)
            return;

        tapped.ClickCurrentState();
        foreach (UIEpisodeSlotItem slot in _mySlotList)
        {
            if (slot != tapped)
                slot.SetSlotAsDefaultState(setDisable: true);
        }
    }

    public bool AbleToBePlaced(int slotID) => _slotPriority.Exists(slot => slot.slotID == slotID);

    /// <param name="isTaken">False when the choice could not be paid for after all.</param>
    public void ConfirmSlotItem(UIEpisodeSlotItem slot, bool isTaken)
    {
        if (this.IsMissing())
            return;

        if (isTaken)
            TutorialManager.MoveNextStep(Enum_TutorialCode.FirstSlot);
        else
            EndTutorial();
        if (isTaken && (Progress.IsAbleToPlayEpilogueCutscene() || UITopPeriod.HasEarnedBox))
            _view.Present(slot, GoOn);
        else if (slot.MySlotInfo.IsDemolitionSlot())
            Object.TweenNothing(FurniturePiece.BreakSeconds).OnEnd(GoOn);
        else
            GoOn();
    }

    public void OnCancelSlotItemSelect()
    {
        if (TutorialManager.IsTutorialInProgress)
            return;

        if (SelectWindow.IsSlotOpen)
            SelectWindow.Close(isConfirm: false);
        else
            SetAsDefaultState();
    }

    /// <summary>The player can't do what it asks for, and must not be stuck.</summary>
    public void EndTutorial()
    {
        if (!TutorialManager.IsTutorialInProgress)
            return;

        TutorialManager.End();
        UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
    }

    protected override void OnStarted()
    {
        SignalManager<bool>.AddListener(SignalTypes.CLOSE_SLOT_WINDOW, OnSlotWindowClosed);
        SignalManager<bool>.AddListener(SignalTypes.INITIAL_POPUPS_CLOSED, CheckMyMaxEpisode);
        if (UILobbyMain.Instance is { } lobby)
            _roomButtons = RoomButtons.AddTo(lobby, _selectWindow.OpenEpisodeSelectWindow, GoHome);
        // The event has ended while the player was in a level.
        if (PeriodEpisodeSystem.GetPeriodeRemainSeconds() == 0)
            DataManager.CurrentEnteredEpisodeType = EPISODE_TYPE.CAREER;
        if (!LoadEpisodeData(DataManager.CurrentEpisodeCode, isUserSwitch: false))
            LoadEpisodeData(EpisodeData.FirstCareerCode, isUserSwitch: false);
        if (DataManager.IsFirstLobbyOnThisSession)
            EpisodeAssetManager.CheckAndDownloadLatterEpisodes(DataManager.EpisodeProgress.lastEpisodeCode);
    }

    protected override void OnDestroyed()
    {
        SignalManager<bool>.RemoveListener(SignalTypes.CLOSE_SLOT_WINDOW, OnSlotWindowClosed);
        SignalManager<bool>.RemoveListener(SignalTypes.INITIAL_POPUPS_CLOSED, CheckMyMaxEpisode);
        App.Sound.Stop(SoundNames.SFX_LOBBY_OUTSIDE);
    }

    /// <summary>Whoever has finished his room sees once a run that there is a newer one.</summary>
    private void CheckMyMaxEpisode(bool isFirstLobby)
    {
        bool isFree = UILobbyMain.Instance is { IsAway: false } && !PopupManager.Instance.AreThereActivePopups;
        if (isFirstLobby && isFree && _episodeData.IsCareer && Progress.IsThisEpisodeCleared() && DataManager.EpisodeProgress.GetMyMaxEpisodeCode() > _episodeData.EpisodeCode)
            _selectWindow.OpenEpisodeSelectWindow(EPISODE_TYPE.CAREER);
    }

    private bool SwitchEpisode(int episodeCode)
    {
        if (!LoadEpisodeData(episodeCode, isUserSwitch: true))
            return false;

        NetworkMessageFunctions.Net_SwitchEpisode(episodeCode, DataManager.CurrentEnteredEpisodeType);
        DataManager.Instance.SaveProgress();
        return true;
    }

    /// <summary>From the limited-time event. The server knows the room of the career still.</summary>
    private void GoHome()
    {
        BackButtonHandler.Instance.ExecuteAll();
        LoadEpisodeData(DataManager.EpisodeProgress.currentEpisodeCode, isUserSwitch: false);
    }

    private static void OnClickBackground()
    {
        if (!TutorialManager.IsTutorialInProgress)
            BackButtonHandler.Instance.ExecuteAll();
    }

    private void OnSlotWindowClosed(bool isConfirmed)
    {
        if (isConfirmed)
            return;

        SetAsDefaultState();
        UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
    }

    /// <summary>The event has a tune of its own instead of the sounds of outdoors.</summary>
    private void PlayAmbience()
    {
        App.Sound.PlayMusic(_episodeData.IsCareer ? SoundNames.BGM_Title : SoundNames.BGM_Valentine);
        if (!_episodeData.IsCareer || !_episodeData.IsOutsideEpisode())
            App.Sound.Stop(SoundNames.SFX_LOBBY_OUTSIDE);
        else if (!App.Sound.IsPlaying(SoundNames.SFX_LOBBY_OUTSIDE))
            App.Sound.Play(SoundNames.SFX_LOBBY_OUTSIDE, loops: true);
    }

    private void GenerateSlots()
    {
        _view.ShowRoom($"{_episodeData.EpisodeCode}_{_episodeData.spriteMainBG}");
        _mySlotList.Clear();
        foreach (DecorationItemSlot slot in _episodeData.listDecorationSlots.OrderBy(static slot => slot.layerPriority))
            _mySlotList.Add(UIEpisodeSlotItem.AddTo(_view, slot, this));
    }

    /// <summary>Offers what may be furnished next and gives what has been earned.</summary>
    private void GoOn()
    {
        UpdateSlotPriority();
        UILobbyMain.ShowPeriodAni(() =>
        {
            if (Progress.IsAbleToPlayEpilogueCutscene())
                _ending.Play(_episodeData, _mySlotList);
            else if (!TutorialManager.IsTutorialInProgress)
                UILobbyMain.Instance?.ShowObjects(isFirstInLobby: false);
        });
    }

    private void UpdateSlotPriority()
    {
        _slotPriority = SlotOffer.Choose(_episodeData.listDecorationSlots);
        foreach ((DecorationItemSlot slot, Vector2 place) in _slotPriority.Zip(SlotOffer.PlaceIcons(_slotPriority)))
            _mySlotList.Find(item => item.MySlotInfo == slot)!.Marks.At = place;
        SetAsDefaultState();
    }

    private void SetAsDefaultState()
    {
        foreach (UIEpisodeSlotItem slot in _mySlotList)
            slot.SetSlotAsDefaultState(setDisable: false);
        if (DataManager.UserInfo.GetCurrentGameLevel() <= LastPointedLevel && !IsFirstTime && !TutorialManager.IsTutorialInProgress)
            PointOn();
    }

    /// <summary>To what the player can pay for, or else to the level that earns the coins.</summary>
    private void PointOn()
    {
        DecorationItemSlot? next = _slotPriority.Find(static slot => DataManager.CurrentRooms.IsEnoughToSpendCoin(slot.price));
        foreach (UIEpisodeSlotItem slot in _mySlotList)
            slot.Icon.ShowArrow(slot.MySlotInfo == next);
        UILobbyMain.Instance?.ShowStartButtonArrow(next is null);
    }

    private void Begin(bool isUserSwitch)
    {
        if (Progress.HaveToPlayPrologueCutscene())
        {
            SetAsDefaultState();
            if (IsFirstTime)
                AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL("04. First Cutscene Started");
            _uiCutscene.Play(_episodeData.cutscenePrologue, OnPrologueRead);
            return;
        }

        UpdateSlotPriority();
        if (Progress.IsAbleToPlayEpilogueCutscene())
            _ending.Play(_episodeData, _mySlotList);
        else if (isUserSwitch && Progress.IsThisEpisodeCleared())
            _ending.PlayAgain(_mySlotList);
        else if (!StartTutorial())
            UILobbyMain.Instance?.ShowObjects(isFirstInLobby: true);
    }

    private void OnPrologueRead()
    {
        if (IsFirstTime)
            AppEventManager.AppEvent_INITIAL_LAUNCH_FUNNEL("05. First Cutscene Ended");
        NetworkMessageFunctions.Net_SetEpisodePrologue(_episodeData.EpisodeCode);
        _roomButtons?.ForgetSeenRooms();
        UpdateSlotPriority();
        if (!StartTutorial())
            UILobbyMain.Instance?.ShowObjects(isFirstInLobby: true);
    }

    private bool StartTutorial()
    {
        if (!IsFirstTime)
            return false;

        UIEpisodeSlotItem first = _mySlotList.Find(item => item.MySlotInfo == _slotPriority[0])!;
        _slotPriority.RemoveRange(1, _slotPriority.Count - 1);
        SetAsDefaultState();
        return TutorialManager.TutorialStart(Enum_TutorialCode.FirstSlot, first);
    }
}
