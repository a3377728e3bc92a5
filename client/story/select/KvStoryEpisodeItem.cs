namespace Troupe.Client;

/// <summary>One episode in a list: to be read, or locked with what opens it.</summary>
public class KvStoryEpisodeItem : Component
{
    [Set] public KvScrollItem thisItem;
    [Set] public KvButtonFast episodeButton, unlockButton;
    [Set] public Text titleText, labelText, unlockCondition;
    [Set] public SceneObject labelRoot, newIcon, disableObject, hasVoice, playIcon, lockIcon;
    [Set] public Image unlockIcon, charaThumbnailIcon;

    /// <summary>Fills a list whose first entry has the highest number.</summary>
    public static void Fill(KvScrollList pList, List<KvScreenEpisodeParameter> pEntries, KvResponseUserDramas pDramas,
        Action<KvMasterDrama> cbPlay) => pList.Fill(pEntries, (KvStoryEpisodeItem row, KvScreenEpisodeParameter entry) =>
            row.Show(entry, $"{pEntries.Count - row.thisItem.itemIndex}", pDramas, cbPlay));

    public void Show(KvScreenEpisodeParameter pEntry, string pLabel, KvResponseUserDramas pDramas, Action<KvMasterDrama> cbPlay)
    {
        var (drama, isReleased) = pEntry;
        titleText.Content = drama.title;
        labelText.Content = pLabel;
        labelRoot.Active = pLabel.Length > 0;
        newIcon.Active = isReleased && pDramas.CheckIsNewDrama((int)drama.keyId);
        hasVoice.Active = drama.HasVoice();
        episodeButton.Enabled = playIcon.Active = isReleased;
        disableObject.Active = lockIcon.Active = !isReleased;
        SetCondition(isReleased ? "" : drama.releaseConditionText);
        OnTap(episodeButton, () => cbPlay(drama));
        if (drama.thumbnailImagePath.Length > 0) KvSpriteManager.RequestSprite(drama.thumbnailImagePath, charaThumbnailIcon.Expect());
    }

    /// <summary>A title without a condition stands in the middle of the row.</summary>
    public void SetCondition(string pText)
    {
        unlockCondition.Content = pText;
        unlockCondition.Object.Active = pText.Length > 0;
    }

    /// <summary>Shows the button that opens the episode, with the item that it takes.</summary>
    public void OfferUnlock(int sItemId, Action cbUnlock)
    {
        unlockButton.Object.Active = true;
        lockIcon.Active = false;
        KvSpriteManager.RequestSprite($"12_ExtraDramaEvent/Item/{sItemId}.png", unlockIcon.Expect());
        OnTap(unlockButton, cbUnlock);
    }

    private void OnTap(KvButtonFast button, Action action) => button.OnClickUp(() =>
    {
        if (!thisItem.IsMoved()) action();
    });
}
