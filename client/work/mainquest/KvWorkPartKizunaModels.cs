namespace Troupe.Client;

/// <summary>The bonds among the idols of a run of work.</summary>
public class KvWorkPartKizunaModels
{
    public List<KvWorkPartKizunaModel> GetKizunas() => [];

    public List<KvKizunaSet> GetKizunaSets() => [];

    public KvWorkPartKizunaModel? FindKizunaPerformance() => null;
}
