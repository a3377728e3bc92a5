/*
 * Draws one row of the trust rewards, chosen by the scroll item's index from lists that Initialize
 * receives. UpdateUI sets the current entry and derives the level, title, icon and mask from it;
 * the scroll item calls it again whenever the index changes.
 */
namespace Troupe.Client;

/// <summary>One level of trust and its reward, veiled until it is reached.</summary>
public class KvDialogTrustLevelRewardItem : Component
{
    [Set] public KvScrollItemFast scrollItemFast;
    [Set] public Text trustLevelText, rewardTitleText;
    [Set] public SceneObject grayMask, voiceIcon, dramaIcon;

    private List<KvDialogTrustLevelRewardData> rewardDataList = [];
    private List<KvMasterDrama> rewardDramaList = [];
    private List<KvMasterVoiceBookItem> rewardVoiceList = [];
    private KvDialogTrustLevelRewardData? currentItem;
    private string idolName = "";

    public void Initialize(string pIdolName, List<KvDialogTrustLevelRewardData> pRewards, List<KvMasterDrama> pDramas,
        List<KvMasterVoiceBookItem> pVoices)
    {
        idolName = pIdolName;
        rewardDataList = pRewards;
        rewardDramaList = pDramas;
        rewardVoiceList = pVoices;
        scrollItemFast.cb_OnItemIndexChanged = UpdateUI;
        // The lists must be set by now, since this draws the row at once.
        UpdateUI(scrollItemFast.itemIndex);
    }

    public void UpdateUI(int index)
    {
        // An index outside the list ends here with the old texts still standing, but currentItem
        // is null by then.
        if ((currentItem = rewardDataList.ElementAtOrDefault(index)) is not var (isCleared, reward)) return;
        trustLevelText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_TRUST_LEVEL_REWARD__TRUST_LEVEL, reward.level);
        // Depends on currentItem, assigned above.
        rewardTitleText.Content = GetRewardTitle();
        voiceIcon.Active = reward.Type == KvMasterCharacterTrustEvent.EventType.Voice;
        dramaIcon.Active = reward.Type == KvMasterCharacterTrustEvent.EventType.Drama;
        grayMask.Active = !isCleared;
    }

    /// <summary>
    /// Finds the title by matching the event's keyId with the eventId of a voice or drama. Without
    /// a match the title's argument is empty; without an entry, or with another type, the whole
    /// result is.
    /// </summary>
    public string GetRewardTitle() => currentItem?.TrustEvent switch
    {
        { Type: KvMasterCharacterTrustEvent.EventType.Voice, keyId: var id } => KvLocalizeManager.Format(
            KvLocalizeCode.c_TRUST_LEVEL_REWARD__TRUST_REWARD_VOICE_TITLE, idolName,
            rewardVoiceList.Find(x => x.eventId == id)?.title ?? ""),
        { Type: KvMasterCharacterTrustEvent.EventType.Drama, keyId: var id } => KvLocalizeManager.Format(
            KvLocalizeCode.c_TRUST_LEVEL_REWARD__TRUST_REWARD_TITLE, rewardDramaList.Find(x => x.eventId == id)?.title ?? ""),
        _ => "",
    };
}
