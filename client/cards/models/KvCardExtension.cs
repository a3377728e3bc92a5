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
    public static void LoadDetail(this KvUserCard pCard, KvLoadCounter pLoads)
    {
        var arrived = pLoads.Add();
        pCard.RequestCardDetail(() =>
        {
            pCard.costumes.Select(costume => costume.GetMasterCardCostume()).LoadPictures(pLoads);
            arrived();
        });
    }

    /// <summary>Fetches the large pictures. A missing one counts as done.</summary>
    public static void LoadPictures(this IEnumerable<KvMasterCardCostume> pCostumes, KvLoadCounter pLoads)
    {
        foreach (var costume in pCostumes) costume.GetSpriteFullScreen(pLoads.Add<Sprite?>());
    }

    /// <summary>The music of all screens about cards and decks.</summary>
    internal static void PlayMenuBgm(this Component pScreen) => KvUIAudioPlayer.PlayBgmAfterLoading(
        KvUIAudioPlayer.eBGM_TYPE.BGM, pScreen.Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0008_TRAININGMENU, true, 0, 0.3f);
}
