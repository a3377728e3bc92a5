namespace Troupe.Client;

/// <summary>One mission of a quest in its preparation. It is filled once, right after it has been put into its list.</summary>
public abstract class KvMissionContentBase : Component
{
    [Set] public KvMissionContentReleaseSong contentReleaseSong;
    [Set] public Image motifOff, motifOn;
    [Set] public Sprite spMissionMotifOff, spMissionMotifOn;
    [Set] public Text textTitle;

    /// <summary>A special mission that releases a song puts the song's card at the end of the list, too.</summary>
    public virtual void SetParameter(KvMasterMainQuestConditionMission pMstMission, bool bIsCleared)
    {
        motifOn.Object.Active = bIsCleared;
        textTitle.Content = pMstMission.title;
        if (!pMstMission.IsSpecialMission()) return;
        motifOff.Sprite = spMissionMotifOff;
        motifOn.Sprite = spMissionMotifOn;
        var song = KvMasterManager.GetMasterData<KvMasterMainQuestConditionMissionRewardItem>().Values.FirstOrDefault(reward =>
            reward.rewardSetId == pMstMission.rewardSetId && KvDef.SearchItemMajorTypeEnum(reward.itemType) == KvDef.eMAJOR_ITEM.SONG);
        if (song is not null) Copy(contentReleaseSong, Object.Parent).SetParameter(song.itemId, bIsCleared);
    }
}
