namespace Troupe.Client;

/// <summary>The two idols whose bond is performed.</summary>
public class ZtAssetBundleKizunaParam
{
    public List<int> pKizunaCharaIds = [];
}
