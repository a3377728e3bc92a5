using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.DataTests;

/// <summary>A test with a database of its own: each table is a file in the test's data folder, written by <see cref="Write"/>.</summary>
public abstract class MasterTest : GameTest
{
    protected MasterTest() => KvServiceLocator.CreateInstance().pMasterDataService = new KvMasterDataServiceWithManager();

    /// <summary>Writes a table; rows without an id are numbered from 1.</summary>
    protected internal static void Write<T>(params T[] rows) where T : KvMasterData, new()
    {
        for (int i = 0; i < rows.Length; i++)
            if (rows[i].keyId == 0) rows[i].keyId = i + 1;
        var kind = KvDef.MasterTableType[typeof(T)];
        byte[] table = KvMasterCluster.Encode_ToMasterCluster(rows.Select(x => KeyValuePair.Create(x.keyId, x)));
        Files.Write(KvMasterManager.GetFilePath(kind), KvCrypt.EncryptBytes(table, KvMasterManager.GetPassword()));
        KvMasterManager.ClearMasterData(kind);
    }

    /// <summary>Writes the constants; the ones found before are forgotten.</summary>
    protected static void WriteConstants(params (string Key, string Value)[] constants)
    {
        Write([.. constants.Select(x => new KvMasterConst { key = x.Key, value = x.Value })]);
        KvMasterManager.Initialize();
    }
}
