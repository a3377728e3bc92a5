using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>What an event stage has brought, as a screen of three pages: the counts, the idols' experience, the rewards.</summary>
public class KvScreenMarathonEventStageResultGroup : Component
{
    public enum eSWITCH_SCREEN_INDEX { STAGE_RESULT, GET_IDOL_EXP, GET_ITEM_LIST }

    [OfPlayer] private static KvResponseMarathonEventStageResult? s_StageResult;
    [OfPlayer] private static KvResponseClearedMissions? s_ClearedMissions;
    private static int s_QuestId, s_DeckIndex;

    [Set] public KvScreen thisScreen;
    [Set] public KvSwitchList switchList;

    private Sprite? centerIdolSprite, backgroundSprite;

    private static KvUserCard CenterCard => KvStage.DeckAt(s_DeckIndex).GetCard(KvUserDeck.CenterPositionIndex);

    public static void SetInputParam(KvResponseMarathonEventStageResult pStageResult, KvResponseClearedMissions pClearedMissions,
        int sQuestId, int sDeckIndex) =>
            (s_StageResult, s_ClearedMissions, s_QuestId, s_DeckIndex) = (pStageResult, pClearedMissions, sQuestId, sDeckIndex);

    public static KvResponseMarathonEventStageResult GetEventStageResult() => s_StageResult!;

    public static KvMasterMarathonQuest GetQuestData() => KvMasterManager.GetMasterData<KvMasterMarathonQuest>()[s_QuestId];

    public static KvUserCharacter GetCenterCharacter() => CenterCard.GetUserCharacter()!;

    public Sprite? GetCenterIdolSprite() => centerIdolSprite;

    protected override void OnCreated() => KvStage.LoadOnAwake(this, async ct =>
    {
        backgroundSprite = await KvStage.LoadPicture(KvStage.Detail.marathon.eventImagePath, Object.Name, ct);
        centerIdolSprite = await KvStage.LoadStanding(CenterCard, ct);
    });

    protected override void OnStarted()
    {
        var (ending, missions, live, exp) = KvEventStagePlay.AsLiveResult(s_StageResult!, s_ClearedMissions!, KvStage.DeckAt(s_DeckIndex));
        KvScreenRhythmResultGetExp.SetInputParam(ending, missions, live, exp);
        KvScreenRhythmResultGetExp.SetEventStageFlag(true);
        KvScreenRhythmResultGetExp.SetOkButtonCallback(() => switchList.SwitchScreen((int)eSWITCH_SCREEN_INDEX.GET_ITEM_LIST));
        KvScreenRhythmResultGetReward.SetInputParam(ending, missions, live, exp);
        KvScreenRhythmResultGetReward.SetOkButtonCallback(CbOnClickOkButtonAction);
        KvOlderStage.ShowBackground(this, backgroundSprite);
        thisScreen.OnBackKeyPressed(KvCallbackStack.EmptyCallback);
        KvStage.PlayResultBgm(Object.Name);
    }

    private static void CbOnClickOkButtonAction()
    {
        var standing = s_StageResult!.user.marathon;
        bool isDrama = KvDef.ConvertEventTypeFromString(KvStage.Detail.marathon.type) == eEVENT_TYPE.MARATHON_DRAMA_ON_STAGE;
        KvUIAudioPlayer.UnloadAllVoice();
        KvOlderStage.LeaveEventStage(standing, standing.appealTime, s_QuestId,
            isDrama ? eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP : eSCREENPATHTYPE.MARATHON_TOP);
    }

    protected override void OnDestroyed() => KvWorkAutoMode.DisableAuto();
}
