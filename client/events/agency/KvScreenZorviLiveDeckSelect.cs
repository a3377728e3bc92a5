/*
 * Shows the chosen song with the guest's help counted into the deck's figures, then leads from the
 * start button into the live. SetInputParam must have left song, difficulty and guest before the
 * page comes in, since Show and the start path both read them through Peek. The base class calls
 * Show on the way in, and Start once the deck is saved. Start goes either straight to BeginLive or
 * through IntroduceGuest, whose entrance ends in the same BeginLive.
 */
namespace Troupe.Client;

/// <summary>Song, guest and deck of an agency live. The start needs an LP, and the guest comes on before the live does.</summary>
public class KvScreenZorviLiveDeckSelect : KvScreenZorviLiveDeckSelectBase
{
    private const int c_CONSUMED_LP_AMOUNT = 1;
    private const float c_PERFORMANCE_DELAY = 0.3f;

    private static readonly KvHandover<(KvSongSet Song, ZrDef.eDIFFICULTY Difficulty, KvFriendDataSet? Guest)> s_input = new();

    [Set] public Text textFriendName, textFriendFan, textFriendTotal, textDifficulty;
    [Set] public SceneObject iconFriend, iconGuest, parentFirendIcon;
    [Set] public KvSongRecordView record;
    [Set] public SceneObject objUI, imageEffectBG, performanceParent, templatePreLivePerformance;

    private KvFaceIcon? friendFaceIcon;

    protected override KvSongSet SongSet => s_input.Peek().Song;

    private static ZrDef.eDIFFICULTY Difficulty => s_input.Peek().Difficulty;

    private static KvPlayType PlayType => KvPlayType.CreateDifficulty(Difficulty);

    public static void SetInputParam(KvSongSet pSongSet, ZrDef.eDIFFICULTY eCurrentDifficulty, KvFriendDataSet pFriendSet) =>
        s_input.Leave((pSongSet, eCurrentDifficulty, pFriendSet));

    public static KvFriendDataSet? GetFriendData() => s_input.Peek().Guest;

    protected override void OnCreated() => SetUp(true);

    protected override void Show()
    {
        var guest = GetFriendData()!;
        // The guest's figures must stand in unitParam before Show returns, because the base class
        // updates the deck data right after it.
        unitParam.additionalStatus = guest.ComputeCenterCardTotalStatus();
        unitParam.additionalFanCount = guest.pUserCharacter.fansCount;
        // Made once and then reused, because Show runs at each return to the page and the guest
        // may be another one by then.
        friendFaceIcon ??= KvFaceIcon.LoadFaceIconThumbXS(parentFirendIcon);
        friendFaceIcon.Object.Active = guest.pMaster is not null;
        if (guest.pMaster is not null) friendFaceIcon.SetCardData(guest.pUserCard, false, false);
        textFriendName.Content = Text.Plain(guest.pFriendInfo.name);
        textFriendFan.Content = KvDef.CreatePeopleNumString(guest.pUserCharacter.fansCount, true);
        textFriendTotal.ShowPlain(guest.ComputeCenterCardTotalStatus());
        iconFriend.Active = guest.IsFriend();
        iconGuest.Active = !guest.IsFriend();
        textDifficulty.Content = KvDef.GetSongDifficultyString(Difficulty);
        textDifficulty.Color = KvDef.GetSongDifficultyTextColor(Difficulty);
        record.Show(SongSet.FindChart(PlayType));
    }

    protected override void Start()
    {
        // An LP of 0 stops here and an LP of 1 passes. Nothing is committed yet at this point, so
        // the page stays usable behind the recovery dialog.
        if (KvUserData.GetUserDataCommon().Lp.Value < c_CONSUMED_LP_AMOUNT)
        {
            KvDialogStaminaLpRecovery.SetRecoveryType(KvDef.eRECOVERY_TYPE.LP);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.STAMINA_LP_RECOVERY);
            return;
        }
        CommitToLive();
        KvScreenZorviLiveGroup.I!.HideHeader();
        objUI.Active = false;
        imageEffectBG.Active = true;
        // The entrance is built around the guest's card, and Init requires its master, so a guest
        // without one is passed over.
        if (GetFriendData()!.pMaster is null) BeginLive();
        else IntroduceGuest();
    }

    private void IntroduceGuest()
    {
        var show = KvDef.Create<KvScreenZorviLivePerformancePlayer>(templatePreLivePerformance, performanceParent)!;
        show.Init(GetFriendData()!, () => KvWait.WaitSeconds(c_PERFORMANCE_DELAY, () =>
        {
            // The page may be gone by the time the picture has loaded and the 0.3 seconds have run
            // out.
            if (IsDestroyed) return;
            imageEffectBG.Active = false;
            show.Play(BeginLive);
        }));
    }

    private void BeginLive() => StartLive(PlayType, param =>
    {
        var guest = GetFriendData()!.pFriendInfo;
        param.cbAfterResult = KvScreenZorviLiveGroup.Request;
        return new KvZorviZethLiveStarter(param, KvScreenZorviLiveTop.GetZorviLiveData()!.zorviLive.id, guest.id, guest.centerCard.id);
    });
}
