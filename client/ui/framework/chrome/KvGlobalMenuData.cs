/*
 * Carries the banners, their pictures and three flags from the home screen to the global menu. The
 * menu reads the list and the flags and puts the loaded pictures back in, so they arrive later
 * than the rest. Lists are kept by reference, not copied, so a later change to a list given here
 * shows up here too.
 */
namespace Troupe.Client;

/// <summary>What the home screen hands to the global menu.</summary>
public class KvGlobalMenuData
{
    /// <summary>
    /// Null means not set and fails validation; an empty list is valid and means no banners.
    /// </summary>
    private List<KvBannerData>? mbrBannerDataList;
    private List<Sprite?>? mbrBannerSprites;
    private bool mbrIsProducing, mbrIsThereNewGasha, mbrIsFinishedOutwork;

    public List<KvBannerData>? GetBannerDataList() => mbrBannerDataList;

    public void SetBannerDataList(List<KvBannerData>? pBannerDataList) => mbrBannerDataList = pBannerDataList;

    /// <summary>One for each banner, once they are loaded.</summary>
    public List<Sprite?>? GetBannerSprites() => mbrBannerSprites;

    public void SetBannerSprites(List<Sprite?>? pBannerSprites) => mbrBannerSprites = pBannerSprites;

    public bool GetIsProducing() => mbrIsProducing;

    public void SetIsProducing(bool isProducing) => mbrIsProducing = isProducing;

    public bool GetIsThereNewGasha() => mbrIsThereNewGasha;

    public void SetIsThereNewGasha(bool isThereNewGasha) => mbrIsThereNewGasha = isThereNewGasha;

    public bool GetIsFinishedOutwork() => mbrIsFinishedOutwork;

    public void SetIsFinishedOutwork(bool isFinishedOutwork) => mbrIsFinishedOutwork = isFinishedOutwork;

    /// <summary>Whether every banner has a picture and a link.</summary>
    public bool ValidateBannerDataList() =>
        mbrBannerDataList?.TrueForAll(banner => !string.IsNullOrEmpty(banner.imageUrl) && !string.IsNullOrEmpty(banner.linkTo)) ?? false;

    /// <summary>
    /// The first test also proves the list is not null, which the count relies on. Three banners
    /// with two pictures fail, as does a null picture; an empty list with an empty picture list
    /// passes.
    /// </summary>
    public bool ValidateAll() => ValidateBannerDataList() && mbrBannerSprites?.Count == mbrBannerDataList!.Count
        && mbrBannerSprites.TrueForAll(sprite => sprite != null);

    /// <summary>Whether other banners than these are to be shown.</summary>
    public bool CheckUpdate(List<KvBannerData>? pNewBannerDataList)
    {
        // With a null on either side, two nulls count as unchanged and one null as a change.
        if (mbrBannerDataList is null || pNewBannerDataList is null) return !ReferenceEquals(mbrBannerDataList, pNewBannerDataList);
        // Compares picture and link by value and in order, so new objects with equal texts are no
        // update, but the same banners in another order are.
        return !mbrBannerDataList.Select(x => (x.imageUrl, x.linkTo)).SequenceEqual(pNewBannerDataList.Select(x => (x.imageUrl, x.linkTo)));
    }
}
