namespace Troupe.Client;

/// <summary>What several screens ask of a card.</summary>
public static class KvCardExtension
{
    public static string GetOneLinedName(this KvUserCard pCard) => pCard.GetMasterCard().GetFormattedOneLinedName(pCard.isChanged);

    /// <summary>Good if the agency live recommends her this week.</summary>
    public static KvDef.eZORVI_LIVE_CONDITION GetAgencyCondition(this KvUserCard pCard) =>
        KvAPICacheData.GetZorviLiveCache().GetConditionByCharaID(pCard.GetMasterCard().characterId);

    /// <summary>The descriptions of its one or two effects.</summary>
    public static string DescribeEffects(this KvMasterPerformance pPerformance, string pSeparator) =>
        string.Join(pSeparator, pPerformance.FindPerformanceEffects().Select(effect => effect.description));

    /// <summary>Asks the server for the card's costumes, and fetches the large picture of each.</summary>
    public static void LoadDetail(this KvUserCard pCard, Action cbOnLoaded) =>
        pCard.RequestCardDetail(() => pCard.costumes.Select(costume => costume.GetMasterCardCostume()).LoadPictures(cbOnLoaded));

    /// <summary>Fetches the large pictures as the progress of a loading. A missing one counts as done.</summary>
    public static void LoadPictures(this IEnumerable<KvMasterCardCostume> pCostumes, Action cbOnLoaded)
    {
        KvMasterCardCostume[] costumes = [.. pCostumes];
        int loaded = 0;
        if (costumes.Length == 0) cbOnLoaded();
        foreach (var costume in costumes)
        {
            costume.GetSpriteFullScreen(_ =>
            {
                KvLoadingManager.SetProgress(++loaded, costumes.Length);
                if (loaded == costumes.Length) cbOnLoaded();
            });
        }
    }

    /// <summary>The music of all screens about cards and decks.</summary>
    internal static void PlayMenuBgm(this Component pScreen) => KvUIAudioPlayer.PlayBgmAfterLoading(
        KvUIAudioPlayer.eBGM_TYPE.BGM, pScreen.Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0008_TRAININGMENU, true, 0, 0.3f);
}
