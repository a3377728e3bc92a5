/*
 * Lists newly gained memorial cards in rows of KvMemorialDetail, on top of what the base class
 * does with the badge and the buttons.
 */
namespace Troupe.Client;

/// <summary>A list of the memorial cards that the player has just got.</summary>
public class KvDialogReleasedMemorialCards : KvDialogReleasedMemorialBase
{
    [Set] public KvScrollList itemScrollList;

    public static void SetInputParameter(int[] pMemorialCardIds, Action? cbClose, bool bIgnoreCloseCallbackOnReqScreen) =>
        Stage(pMemorialCardIds, cbClose, bIgnoreCloseCallbackOnReqScreen);

    protected override void LoadPictures(KvLoadCounter pLoads)
    {
        // Only the loading matters here, so no image takes the sprite. Each request is matched by
        // UnloadReward in OnDestroyed.
        foreach (var card in memorialCards) card.RequestRewardImage(pLoads.Add<Sprite?>());
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        itemScrollList.Fill(memorialCards, (KvMemorialDetail row, KvMasterMemorialCard card) => row.SetData(card));
    }

    protected override void OnDestroyed()
    {
        foreach (var card in memorialCards) card.UnloadReward();
    }
}
