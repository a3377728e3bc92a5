/*
 * Keeps the outcome of an event stage in a static handover and serves it to its pages. The first
 * page reads it through the getters; the other two are the rhythm result pages, which get their
 * input and callbacks through static setters in OnStarted. Their OK buttons lead from the
 * experience to the rewards and from there out of the screen. SetInputParam must come before the
 * getters are used.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>What an event stage has brought, as a screen of three pages: the counts, the idols' experience, the rewards.</summary>
public class KvScreenMarathonEventStageResultGroup : Component
{
    public enum eSWITCH_SCREEN_INDEX { STAGE_RESULT, GET_IDOL_EXP, GET_ITEM_LIST }

    /// <summary>
    /// Read with Peek throughout, since the getters, the start and the last button all need the
    /// same input.
    /// </summary>
    private static readonly KvHandover<(KvResponseMarathonEventStageResult Result, KvResponseClearedMissions Missions, int QuestId,
        int DeckIndex)> s_input = new();

    [Set] public KvScreen thisScreen;
    [Set] public KvSwitchList switchList;

    private Sprite? centerIdolSprite, backgroundSprite;

    private static KvUserDeck Deck => KvStage.DeckAt(s_input.Peek().DeckIndex);

    private static KvUserCard CenterCard => Deck.GetCard(KvUserDeck.CenterPositionIndex);

    public static void SetInputParam(KvResponseMarathonEventStageResult pStageResult, KvResponseClearedMissions pClearedMissions,
        int sQuestId, int sDeckIndex) =>
            s_input.Leave((pStageResult, pClearedMissions, sQuestId, sDeckIndex));

    public static KvResponseMarathonEventStageResult GetEventStageResult() => s_input.Peek().Result;

    /// <summary>
    /// The quest is looked up by its id in the master data at each call.
    /// </summary>
    public static KvMasterMarathonQuest GetQuestData() => KvMasterManager.GetMasterData<KvMasterMarathonQuest>()[s_input.Peek().QuestId];

    public static KvUserCharacter GetCenterCharacter() => CenterCard.GetUserCharacter()!;

    public Sprite? GetCenterIdolSprite() => centerIdolSprite;

    protected override void OnCreated() => KvStage.LoadOnAwake(this, async ct =>
    {
        backgroundSprite = await KvStage.LoadPicture(KvStage.Detail.marathon.eventImagePath, Object.Name, ct);
        centerIdolSprite = await KvStage.LoadStanding(CenterCard, ct);
    });

    protected override void OnStarted()
    {
        // The rhythm pages expect the result of a live, so the event stage's outcome is converted
        // once and both pages get the same four values.
        var (ending, missions, live, exp) = KvEventStagePlay.AsLiveResult(GetEventStageResult(), s_input.Peek().Missions, Deck);
        KvScreenRhythmResultGetExp.SetInputParam(ending, missions, live, exp);
        KvScreenRhythmResultGetExp.SetEventStageFlag(true);
        // The experience page's button stays within this screen and only switches the list; the
        // reward page's button is the one that leaves.
        KvScreenRhythmResultGetExp.SetOkButtonCallback(() => switchList.SwitchScreen((int)eSWITCH_SCREEN_INDEX.GET_ITEM_LIST));
        KvScreenRhythmResultGetReward.SetInputParam(ending, missions, live, exp);
        KvScreenRhythmResultGetReward.SetOkButtonCallback(CbOnClickOkButtonAction);
        KvOlderStage.ShowBackground(this, backgroundSprite);
        thisScreen.OnBackKeyPressed(KvCallbackStack.EmptyCallback);
        KvStage.PlayResultBgm(Object.Name);
    }

    private static void CbOnClickOkButtonAction()
    {
        var standing = GetEventStageResult().user.marathon;
        bool isDrama = KvDef.ConvertEventTypeFromString(KvStage.Detail.marathon.type) == eEVENT_TYPE.MARATHON_DRAMA_ON_STAGE;
        KvUIAudioPlayer.UnloadAllVoice();
        // The top chosen here is only the last resort: LeaveEventStage puts the event's live, the
        // appeal time and the story in front of it where they exist.
        KvOlderStage.LeaveEventStage(standing, standing.appealTime, s_input.Peek().QuestId,
            isDrama ? eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP : eSCREENPATHTYPE.MARATHON_TOP);
    }

    protected override void OnDestroyed() => KvWorkAutoMode.DisableAuto();
}
