namespace Troupe.Client;

/// <summary>The ten bonds among the idols of a run. The player's tables have one for every pair, also for strangers.</summary>
public class KvWorkPartKizunaModels
{
    private static readonly (int Low, int High)[] c_PAIRS =
        [(0, 1), (0, 2), (0, 3), (0, 4), (1, 2), (1, 3), (1, 4), (2, 3), (2, 4), (3, 4)];

    [Set] private KvWorkPartKizunaModel[] mbrKizunaModels = [];

    private KvKizunaSets mbrKizunaSets;

    public void Initialize(KvKizunaSets pKizunaSets, KvWorkPartIdolModel[] pIdolModels)
    {
        mbrKizunaModels = Array.ConvertAll(c_PAIRS, _ => new KvWorkPartKizunaModel());
        foreach (var (model, set, later, earlier) in Link(pKizunaSets, pIdolModels)) model.Initialize(set, later, earlier);
    }

    public void Reload(KvKizunaSets pKizunaSets, KvWorkPartIdolModel[] pIdolModels)
    {
        foreach (var (model, set, later, earlier) in Link(pKizunaSets, pIdolModels)) model.Reload(set, later, earlier);
    }

    private IEnumerable<(KvWorkPartKizunaModel, KvKizunaSet, KvWorkPartIdolModel, KvWorkPartIdolModel)> Link(
        KvKizunaSets pKizunaSets, KvWorkPartIdolModel[] pIdolModels)
    {
        mbrKizunaSets = pKizunaSets;
        foreach (var (model, (low, high)) in mbrKizunaModels.Zip(c_PAIRS))
        {
            long[] ids = [pIdolModels[low].GetMstChara().keyId, pIdolModels[high].GetMstChara().keyId];
            var set = pKizunaSets.GetKizunaSetList()
                .First(x => ids.Contains(x.GetMainCharacter().keyId) && ids.Contains(x.GetSubCharacter().keyId));
            yield return (model, set, pIdolModels[high], pIdolModels[low]);
        }
    }

    public KvWorkPartKizunaModel Get(KvWorkPartIdolModel pIdolModel1, KvWorkPartIdolModel pIdolModel2) =>
        Get(pIdolModel1.GetIndex(), pIdolModel2.GetIndex());

    /// <summary>By two slots of the deck, in either order.</summary>
    public KvWorkPartKizunaModel Get(int sId1, int sId2) =>
        mbrKizunaModels[Math.Max(0, Array.IndexOf(c_PAIRS, (Math.Min(sId1, sId2), Math.Max(sId1, sId2))))];

    /// <summary>Makes this the only pair that performs.</summary>
    public void UpdateKizunaPerformance(KvWorkPartKizunaModel pKizunaModel)
    {
        foreach (var model in mbrKizunaModels) model.SetIsPerformance(model == pKizunaModel);
    }

    public KvWorkPartKizunaModel? FindKizunaPerformance() => Array.Find(mbrKizunaModels, model => model.GetIsPerformance());

    /// <summary>The bond that has gained most in this run; null while none has gained.</summary>
    public KvWorkPartKizunaModel? FindTheLargest() =>
        mbrKizunaModels.Where(model => model.GetAcquireKizunaExpTotal() > 0).MaxBy(model => model.GetAcquireKizunaExpTotal());

    public KvWorkPartKizunaModel[] GetKizunas() => mbrKizunaModels;

    /// <summary>In the order in which lists show them.</summary>
    public List<KvKizunaSet> GetKizunaSets() => mbrKizunaSets.GetKizunaSetList();

    public bool Validate() => mbrKizunaModels.Length == c_PAIRS.Length && mbrKizunaModels.All(model => model.Validate());
}
