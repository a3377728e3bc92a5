/*
 * Formats the genre, amount and date of a vote and guards its revote button. The dialog passes
 * plain values and one action; the row knows nothing of what a revote opens.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>One vote in a history.</summary>
public abstract class KvDialogDramaOnStageHistoryListItem : Component
{
    [Set] public Text genreText, voteNumText, voteDateText;
    [Set] public KvButtonFast revoteButton;

    public void SetGenre(string text) => genreText.Content = text;

    public void SetVoteNum(int num) => voteNumText.Content = KvLocalizeManager.Format(c_DRAMA_ON_STAGE__HISTORY__VOTE_NUM_TEXT, num);

    public void SetVoteDate(int month, int day, int hour, int minute) =>
        voteDateText.Content = KvLocalizeManager.Format(c_DRAMA_ON_STAGE__HISTORY__VOTE_DATE_TEXT, month, day, hour, minute);

    public void SetRevoteButtonActive(bool enabled) => revoteButton.SetUsable(enabled);

    /// <summary>A press that has dragged the list does not count.</summary>
    public void OnRevoteButtonClickUp(Action onClickUp) => revoteButton.OnClickUp(() =>
    {
        // Asked at the moment of release, when it is known whether the press became a drag. The
        // row therefore needs a KvScrollItem beside it.
        if (!Get<KvScrollItem>()!.IsMoved()) onClickUp();
    });
}
