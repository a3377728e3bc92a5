/*
 * Turns master rows into resource paths for the viewer: a costume row gives the model's path, and
 * a character's emotes lead to her standby motion. Both searches take the first match and throw
 * when no row fits.
 */
namespace Troupe.Client;

/// <summary>The bundles of the 3D view, by the rows that name them.</summary>
public static class KvModelViewerAssetResolver
{
    private const string c_ROOT = "Resources/";

    public static string FindDefaultIdolModelPath(KvMasterCharacter character) => ModelPathOf(NormalCostumeOf(character));

    internal static KvMasterCharacterLiveCostume NormalCostumeOf(KvMasterCharacter character) =>
        Rows<KvMasterCharacterLiveCostume>().First(x => x.characterId == character.keyId && x.IsNormalCostume());

    internal static string ModelPathOf(KvMasterCharacterLiveCostume costume) => c_ROOT + costume.modelAssetPath;

    /// <summary>
    /// An emote counts if a view mode offer names it and that offer's set is a standby set; others
    /// drop out in the joins or the filter.
    /// </summary>
    internal static string StandbyPathOf(KvMasterCharacter character) => c_ROOT + (
        from emote in Rows<KvMasterCharacterEmote>()
        where emote.characterId == character.keyId
        join offer in Rows<KvMasterViewModeEmote>() on (int)emote.keyId equals offer.characterEmoteId
        join set in Rows<KvMasterViewModeEmoteSet>() on offer.emoteSetId equals (int)set.keyId
        where set.IsStandby
        select emote.assetPath).First();

    private static IEnumerable<T> Rows<T>() where T : KvMasterData, new() => KvMasterManager.GetMasterData<T>().Values;
}
