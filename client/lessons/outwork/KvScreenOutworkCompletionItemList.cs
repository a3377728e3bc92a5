using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The rewards in a centred row, as many as it has places for; they pop up one after another.</summary>
public class KvScreenOutworkCompletionItemList : KvAnimSkipController
{
    [Set] public Text fanCountText;
    [Set] public KvScreenOutworkCompletionItemListItem[] thumbnailDataList = [];

    public void SetData(KvResponseOutworkReceiveReward[] pReceiveRewards, int sAcquireFanCount)
    {
        fanCountText.Content = KvLocalizeManager.Format(c_COMMON__PLUS) + sAcquireFanCount + KvLocalizeManager.Format(c_COMMON__PERSON);
        foreach (var (i, place) in thumbnailDataList.Index()) place.Show(pReceiveRewards.ElementAtOrDefault(i));
    }
}
