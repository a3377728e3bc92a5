using Troupe.Client;

namespace Troupe.World.Tables;

/// <summary>Writes the master tables, also those without rows: the game gives up a world that lacks one.</summary>
internal sealed class TableMaker : IMaker
{
    public IEnumerable<WorldFile> List() => KvDef.MasterTableName.DistinctBy(x => x.Value).Select(x => new WorldFile(
        $"masters/{x.Value}{KvMasterCluster.cEXTENSION_FORMAT}", () => Encode(x.Key)));

    private static byte[] Encode(KvDef.eMASTERTABLE table)
    {
        var (type, _) = KvDef.MasterTableType.FirstOrDefault(x => x.Value == table);
        return type is null ? new byte[8] : KvMasterCluster.Encode_ToMasterCluster(
            type, Database.World.RowsOf(type).Select(x => KeyValuePair.Create(x.keyId, (object?)x)));
    }
}
