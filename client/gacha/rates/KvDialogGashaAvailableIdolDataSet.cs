/*
 * Sorts one table of the server's answer into lookups by rarity: the rates above zero, a list of
 * cards for each pair of rarity and isChanged, and the notes as one text. The constructor does the
 * work, and the getters only read what it left. A reader goes through the rates by index, then
 * uses a rate's rarity and isChanged to ask for the number of cards and for single cards.
 */
namespace Troupe.Client;

/// <summary>One table of rates: the rarities that can come, their cards, and the notes under them.</summary>
public class KvDialogGashaAvailableIdolDataSet
{
    private readonly string mbrTabText, mbrInformation;
    private readonly KvResponseGashaItemsRarity[] mbrAvailableProbabilities;
    /// <summary>
    /// Two lists for each rarity, plain and then changed. CalcRarityIndex uses the rarity's number
    /// as a position here, so the values of eRARITY have to run from 0 without gaps.
    /// </summary>
    private readonly List<KvResponseGashaItemsCard>[] mbrAvailableCards =
        [.. Enum.GetValues<KvDef.eRARITY>().SelectMany(_ => new List<KvResponseGashaItemsCard>[] { [], [] })];

    public KvDialogGashaAvailableIdolDataSet(KvResponseGashaItem pTable)
    {
        mbrTabText = pTable.tabText;
        // Rates of zero are dropped, so an index for GetRarity counts what is left, not the rows
        // of the answer. BuildInformationText reads this array and has to come later.
        mbrAvailableProbabilities = [.. pTable.probabilities.Where(rate => rate.probPercent > 0)];
        foreach (var entry in pTable.items)
        {
            var card = KvDef.GetMasterCardByCardID(entry.cardId);
            mbrAvailableCards[CalcRarityIndex(card.rarity, card.IsChangeOnly())].Add(entry);
        }
        mbrInformation = string.Join('\n', BuildInformationText(pTable.cautionText));
    }

    public string GetTabText() => mbrTabText;

    public string GetInformation() => mbrInformation;

    public int GetRarityProbabilitiesLength() => mbrAvailableProbabilities.Length;

    public KvResponseGashaItemsRarity GetRarity(int index) => mbrAvailableProbabilities[index];

    public int GetCardNumSpecifiedRarity(int rarity, bool isChanged) => mbrAvailableCards[CalcRarityIndex(rarity, isChanged)].Count;

    public KvResponseGashaItemsCard GetGashaCard(int rarity, bool isChanged, int index) =>
        mbrAvailableCards[CalcRarityIndex(rarity, isChanged)][index];

    /// <summary>
    /// Rarity 2 gives 4 for plain and 5 for changed.
    /// </summary>
    private static int CalcRarityIndex(int rarity, bool isChanged) => rarity * 2 + (isChanged ? 1 : 0);

    private IEnumerable<string> BuildInformationText(string pCaution)
    {
        yield return KvLocalizeManager.Format(KvLocalizeCode.c_GASHA__AVAILABLE_IDOL_NOTICE_PROBABILITY);
        // A rarity gets a note only if its changed form comes. If SSR comes in both forms, CHANGED
        // is filled with "SSR" and "SSR+"; if only the changed one comes, CHANGED_ONLY is.
        for (var rarity = KvDef.eRARITY.SSR; rarity >= KvDef.eRARITY.N; rarity--)
            if (Comes(rarity, isChanged: true))
                yield return KvLocalizeManager.Format(Comes(rarity, isChanged: false)
                    ? KvLocalizeCode.c_GASHA__AVAILABLE_IDOL_NOTICE_CHANGED
                    : KvLocalizeCode.c_GASHA__AVAILABLE_IDOL_NOTICE_CHANGED_ONLY, rarity, $"{rarity}+");
        if (pCaution.Length > 0) yield return pCaution.Replace("<br>", "\n", StringComparison.OrdinalIgnoreCase);
        yield return KvLocalizeManager.Format(KvLocalizeCode.c_GASHA__AVAILABLE_IDOL_NOTICE_IDOL_OVERLAP);

        bool Comes(KvDef.eRARITY rarity, bool isChanged) =>
            mbrAvailableProbabilities.Any(rate => rate.rarity == (int)rarity && rate.isChanged == isChanged);
    }
}
