using Kv.Sugoroku.Birthday;

namespace Troupe.Client;

/// <summary>What the boards give for points, and what the attendants give for laps. It leads back to whoever opened it.</summary>
public class KvScreenBirthdaySugorokuRewardList : Component
{
    /// <summary>Also the place of each list among the sub-screens.</summary>
    public enum RewardListType { MapReward, AttendantReward }

    private static readonly KvHandover<(KvScreenDef.eSCREENPATHTYPE BackScreen, KvUIAudioPlayer.eBGM_TYPE BgmType,
        KvAcbManager.eBGM_CUE_ID BgmCueId, DataStore DataStore, int MapId)?> s_input = new();

    [Set] private KvSwitchList switchList;
    [Set] private KvButtonFast mapRewardListButton, attendantRewardListButton;
    [Set] private SceneObject titleParent;

    /// <summary>
    /// Starts as MapReward, the enum's zero value, which agrees with the title that OnStarted
    /// loads.
    /// </summary>
    private RewardListType currentRewardListType;
    private KvUIScreenTitle titleHeader = null!;
    private KvScreenDef.eSCREENPATHTYPE backScreen;
    private KvUIAudioPlayer.eBGM_TYPE bgmType;
    private KvAcbManager.eBGM_CUE_ID bgmCueId;
    private DataStore dataStore = null!;
    private int displayMapId;

    public static KvScreenBirthdaySugorokuRewardList? I { get; private set; }

    /// <param name="displayMapId">Whose tab is open; the first one's when no board has the id.</param>
    public static void SetInputParam(KvScreenDef.eSCREENPATHTYPE backScreenPathType, KvUIAudioPlayer.eBGM_TYPE bgmType,
        KvAcbManager.eBGM_CUE_ID bgmCueId, DataStore dataStore, int displayMapId) =>
        s_input.Leave((backScreenPathType, bgmType, bgmCueId, dataStore, displayMapId));

    /// <summary>
    /// Called by the list itself from its OnStarted, so the screen needs no reference to its
    /// sub-screens.
    /// </summary>
    public void SetData(KvScreenBirthdaySugorokuMapRewardList list) => list.SetData(dataStore, displayMapId);

    public void SetData(KvScreenBirthdaySugorokuAttendantRewardList list) => list.SetData(dataStore);

    public void SwitchList(RewardListType rewardListType)
    {
        // A tap during a switch is dropped before any state changes; otherwise title and buttons
        // would name a list that is not the one being shown.
        if (rewardListType == currentRewardListType || switchList.IsSwitching()) return;
        currentRewardListType = rewardListType;
        titleHeader.SetTitle(rewardListType == RewardListType.MapReward
            ? KvLocalizeCode.c_BIRTHDAY__SUGOROKU_REWARD_LIST_TITLE : KvLocalizeCode.c_BIRTHDAY__SUGOROKU_ATTENDANT_REWARD_LIST_TITLE);
        ShowChoice();
        // The enum value is the index of the sub-screen, so reordering RewardListType means
        // reordering the switch list as well.
        switchList.SwitchScreen((int)rewardListType);
    }

    protected override void OnCreated()
    {
        I = this;
        (backScreen, bgmType, bgmCueId, dataStore, displayMapId) =
            s_input.Peek() ?? throw new InvalidOperationException("nobody has handed the boards over");
        // The answer goes into the caller's own DataStore, so the received marks are also up to
        // date there after going back.
        KvLoadCounter.LoadOnAwake(this, loads => KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.BIRTHDAY_SUGOROKU_CHARACTER_REWARDS,
            loads.Add<KvResponseBirthdayCharacterRewards>(dataStore.UpdateAttendantCharacterRewards)));
    }

    protected override void OnStarted()
    {
        KvUIAudioPlayer.PlayBgmAfterLoading(bgmType, Object.Name, bgmCueId, true, 0, KvSugorokuScreens.MusicFade);
        // Loaded before the buttons get their callbacks, since SwitchList writes to the title.
        titleHeader = KvUIScreenTitle.Load(titleParent, KvLocalizeCode.c_BIRTHDAY__SUGOROKU_REWARD_LIST_TITLE,
            () => KvUIManager.ReqScreen(backScreen), KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(titleParent, KvDef.eHEADER_TYPE.GAUGE_AND_STONE, null);
        KvGlobalMenu.Load(Object, null, null);
        mapRewardListButton.OnClickUp(() => SwitchList(RewardListType.MapReward));
        attendantRewardListButton.OnClickUp(() => SwitchList(RewardListType.AttendantReward));
        ShowChoice();
    }

    protected override void OnDestroyed()
    {
        // A newer screen may already have put itself into I, and then its reference must stay.
        if (ReferenceEquals(I, this)) I = null;
    }

    /// <summary>
    /// The array follows the order of RewardListType, as its value picks the button.
    /// </summary>
    private void ShowChoice() => new[] { mapRewardListButton, attendantRewardListButton }.ToggleOnly((int)currentRewardListType);
}
