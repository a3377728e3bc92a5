namespace Troupe.Client;

/// <summary>One namespace: a map in memory, a list in its file.</summary>
public sealed class KvLocalDataSource : IKvJsonCallbacks
{
    public Dictionary<string, KvLocalDataValue> dataDic = [];

    [Set] private List<KvLocalDataKeyValuePair> mbrDataList = [];

    public void OnBeforeSerialize() =>
        mbrDataList = [.. dataDic.Select(pair => new KvLocalDataKeyValuePair { key = pair.Key, value = pair.Value })];

    public void OnAfterDeserialize()
    {
        dataDic.Clear();
        foreach (var pair in mbrDataList) dataDic.Add(pair.key, pair.value);
    }
}
