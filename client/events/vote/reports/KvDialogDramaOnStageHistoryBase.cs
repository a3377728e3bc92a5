using static Troupe.Client.KvDramaOnStageMasterFinder;

namespace Troupe.Client;

/// <summary>The player's latest votes, each with a button to vote the same way again.</summary>
public abstract class KvDialogDramaOnStageHistoryBase : KvDialogDramaOnStageBase
{
    public const int MAX_DISPLAY_LOG_COUNT = 5;

    [Set] public Text titleText;
    [Set] public SceneObject emptyText;
    [Set] public KvScrollList scrollList;

    private static bool CanRevote =>
        !Drama.HasStartedMotifVoteResultAggregate() || Drama.HasEndedMotifVote() && !Drama.HasStartedCastVoteResultAggregate();

    protected override void OnCreated()
    {
        base.OnCreated();
        titleText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_DRAMA_ON_STAGE__HISTORY__DIALOG_TITLE, MAX_DISPLAY_LOG_COUNT);
    }

    /// <summary>Makes a row for each of the first votes.</summary>
    protected IEnumerable<TRow> BuildRows<TRow>(int votes) where TRow : KvDialogDramaOnStageHistoryListItem
    {
        scrollList.itemNumPerGroup = Math.Min(votes, MAX_DISPLAY_LOG_COUNT);
        scrollList.Create(0);
        emptyText.Active = votes == 0;
        return (scrollList.GetScrollItems() ?? []).Select(item => item.Get<TRow>()!);
    }

    /// <param name="stage">Hands the vote's choice to the dialog that a revote opens.</param>
    protected void Fill(KvDialogDramaOnStageHistoryListItem row, int motifId, int quantity, long voteAt, Action stage,
                        KvDialogDef.eDIALOGPATHTYPE select)
    {
        var date = KvDef.ConvertUnixTimeToLocalTime(voteAt);
        row.SetGenre(Motif(motifId).genre);
        row.SetVoteNum(quantity);
        row.SetVoteDate(date.Month, date.Day, date.Hour, date.Minute);
        row.SetRevoteButtonActive(CanRevote);
        row.OnRevoteButtonClickUp(() =>
        {
            stage();
            KvUIManager.ReqDialog(select);
            Dialog.CloseDialog();
        });
    }
}
