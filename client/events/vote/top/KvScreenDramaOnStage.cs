/*
 * Drives the top screen of a vote in two rounds, first for a motif and then for the cast, from one
 * master record. OnCreated publishes the instance and queues the loading; OnStarted then reads
 * dosMaster and voteType, which must be set by then, and turns the phase into a period text and
 * the state of the buttons. The phase properties ask the master anew at each call. UpdateUI can
 * run again through UpdateHoldings, and refreshes only the item count.
 */
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>
/// The vote on the next play: its company, its motifs, and the ways to vote and to the standings. The phase is worked out once, at
/// the start; a vote that comes too late is the server's to refuse. The dialogs read the vote from its statics.
/// </summary>
public sealed partial class KvScreenDramaOnStage : Component, IShowsHoldings
{
    public enum VoteType { Motifs, Casts }

    [Set] private SceneObject header, footer, singleUnitObject, doubleUnitObject, doubleUnitFivePersonObject, voteButtonGrayMask, aggregate;
    [Set] private Image logoImage, backgroundImage;
    [Set] private KvButtonFast openVoteDialog, howToVoteButton, voteHitstoryButton, midResultButton, openCollectVotes;
    [Set] private Text openingInfo, quantityOfVotes, title, memberTitle;
    [Set] private KvDramaOnStageMotifView motifView;

    private VoteType voteType;
    private KvMasterDramaOnStage dosMaster = null!;
    private KvUserItem? voteItem;
    private bool midResultOpenable, voteItemObtainable;

    public static KvScreenDramaOnStage? I { get; private set; }

    public static long DramaOnStageId { get; private set; }

    /// <summary>Names none of the drama's motifs until one is elected.</summary>
    public static long ElectedMotifId { get; private set; }

    /// <summary>The idols who can be cast, in the event's order.</summary>
    public static IReadOnlyList<KvMasterCharacter> TargetCharacters { get; private set; } = [];

    private bool IsCastVote => voteType == VoteType.Casts;

    /// <summary>
    /// True in two gaps, since &amp;&amp; binds before ||: until the motif vote starts, and again
    /// while the cast round is open but its vote has not started. If that round opens on the 10th
    /// and votes from the 12th, it holds on the 10th and 11th.
    /// </summary>
    private bool IsBeforeVoting => !dosMaster.HasStartedMotifVote() || dosMaster.IsOpenCast() && !dosMaster.HasStartedCastVote();

    /// <summary>
    /// Covers the counting of either round: from the start of its aggregate up to, but not
    /// including, the start of its result.
    /// </summary>
    private bool IsAggregating => dosMaster.HasStartedMotifVoteResultAggregate() && !dosMaster.HasStartedMotifVoteResult()
        || dosMaster.HasStartedCastVoteResultAggregate() && !dosMaster.HasStartedCastVoteResult();

    private bool IsAnnouncingResult => dosMaster.HasStartedMotifVoteResult() && !dosMaster.HasEndedMotifVote()
        || dosMaster.HasStartedCastVoteResult() && !dosMaster.HasEndedCastVote();

    /// <summary>Shows how many vote items the player has now.</summary>
    public void UpdateUI()
    {
        // Each round has its own vote item; a player without one gets null here, and the text
        // below shows 0.
        voteItem = KvUserData.GetUserItems().Find(IsCastVote ? dosMaster.castVoteItemId : dosMaster.motifVoteItemId);
        quantityOfVotes.ShowPlain(voteItem?.GetQuantity() ?? 0);
    }

    public void UpdateHoldings() => UpdateUI();

    protected override void OnCreated()
    {
        I = this;
        Get<KvScreen>()!.OnBackKeyPressed(GoHome);
        KvUIAudioPlayer.PlayBgmAfterLoading(
            KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM9008_PRODUCTION, true, 0, 0.3f);
        KvLoadingManager.SetLoadingProcessOnAwake(CbOnLoading);
    }

    protected override void OnStarted()
    {
        openingInfo.Content = DescribePeriod();
        UpdateUI();
        howToVoteButton.OnClickUp(() => CbOpenHowToVote(false));
        midResultButton.OnClickUp(() =>
            KvUIManager.ReqDialog(IsCastVote ? DRAMA_ON_STAGE_MID_RESULT_CAST : DRAMA_ON_STAGE_MID_RESULT_MOTIF));
        voteHitstoryButton.OnClickUp(() => KvUIManager.ReqDialog(IsCastVote ? DRAMA_ON_STAGE_HISTORY_CAST : DRAMA_ON_STAGE_HISTORY_MOTIF));
        openCollectVotes.OnClickUp(() => KvUIManager.ReqDialog(DRAMA_ON_STAGE_COLLECT_VOTE_ITEM));
        openVoteDialog.OnClickUp(CbOpenVoteDialog);

        aggregate.Active = IsAggregating;
        openVoteDialog.Object.Active = !IsAggregating;
        // Counting needs no mask because the vote button is hidden then. The next line reads the
        // mask back, so it must be set first.
        voteButtonGrayMask.Active = IsBeforeVoting || IsAnnouncingResult;
        openVoteDialog.SetEnabled(!voteButtonGrayMask.Active);
        voteHitstoryButton.SetUsable(!IsBeforeVoting);
        midResultButton.SetUsable(midResultOpenable && !IsAnnouncingResult
            && (IsCastVote ? dosMaster.HasStartedCastVoteMidResult() : dosMaster.HasStartedMotifVoteMidResult()));
        openCollectVotes.SetUsable(voteItemObtainable);

        string phase = dosMaster.GetCurrentTitle();
        // The title of the phase serves as the key, so the rules open by themselves on the first
        // visit under each title.
        if (!KvCheckWhetherFirstVisit.CheckIsFirstVisit(phase)) return;
        KvCheckWhetherFirstVisit.Visit(phase);
        CbOpenHowToVote(true);
    }

    protected override void OnDestroyed()
    {
        // A newer screen may already have put itself in I, and must not be cleared by the end of
        // an older one.
        if (I == this) I = null;
        KvDialogDramaOnStageConfirmUseVoteItem.AbandonVote();
        // The screen can be destroyed before dosMaster is set, hence the check for null.
        dosMaster?.UnloadAll();
    }

    private static void GoHome() => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);

    private static string Dated(string code, long time)
    {
        var date = KvDef.ConvertUnixTimeToLocalTime(time);
        return KvLocalizeManager.Format(code, date.Month, date.Day, date.Hour, date.Minute);
    }

    private string DescribePeriod()
    {
        // The special phases are tested first, so the lines after them only have to tell open
        // voting from the time between or after the rounds.
        if (IsBeforeVoting)
            return Dated(c_DRAMA_ON_STAGE__TOP__START_BEFORE,
                dosMaster.IsOpenCast() ? dosMaster.castVoteStartAt : dosMaster.motifVoteStartAt);
        if (IsAggregating) return KvLocalizeManager.Format(c_DRAMA_ON_STAGE__TOP__AGGREGATE);
        if (IsAnnouncingResult) return KvLocalizeManager.Format(c_DRAMA_ON_STAGE__TOP__RESULT);
        // Until the motif count starts the date is the motif's, and later the cast's while its
        // vote runs. Between the rounds and after the last one the text stays empty.
        if (!dosMaster.HasStartedMotifVoteResultAggregate()) return Dated(c_DRAMA_ON_STAGE__TOP__START_AT, dosMaster.motifLastAggregateAt);
        return dosMaster.HasStartedCastVote() && !dosMaster.HasStartedCastVoteResultAggregate()
            ? Dated(c_DRAMA_ON_STAGE__TOP__START_AT, dosMaster.castLastAggregateAt) : "";
    }

    /// <summary>The rules have pages for the time before the first vote, for the motif's and for the cast's.</summary>
    private void CbOpenHowToVote(bool forceToReadAll)
    {
        string rules = KvDescriptionSet.ConvertDiscriptionTypeToString(KvDescriptionSet.eDESCRIPTION_TYPE.DRAMA_ON_STAGE);
        KvDialogImageDescription.Open(rules, !dosMaster.HasStartedMotifVote() ? 0 : IsCastVote ? 2 : 1, forceToReadAll);
    }

    private void CbOpenVoteDialog()
    {
        // The motif dialog takes its motif from a static, which must be set before the dialog is
        // requested; the cast dialog needs nothing from here.
        if (!IsCastVote) KvDialogDramaOnStageSelectMotif.SetMotifId(motifView.GetCurrentSelectMotif().keyId);
        KvUIManager.ReqDialog(IsCastVote ? DRAMA_ON_STAGE_SELECT_CAST : DRAMA_ON_STAGE_SELECT_MOTIF);
    }
}
