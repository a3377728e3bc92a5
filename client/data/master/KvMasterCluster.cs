namespace Troupe.Client;

/// <summary>
/// The file of a table: a count, then for each row its id, its length and the row itself (<see cref="KvMasterBin"/>).
/// Whatever a file claims, no more is read or allocated than it holds; damage throws an <see cref="ArgumentException"/>.
/// </summary>
public static class KvMasterCluster
{
    public const string cEXTENSION_FORMAT = ".cst";

    /// <summary>The rows' bytes by id, in the file's order; null for a row of length 0.</summary>
    public static OrderedDictionary<long, byte[]?> Decode_ToMasterBins(byte[] pMasterClusterData, bool isLittleEndian)
    {
        var rows = new OrderedDictionary<long, byte[]?>();
        if (pMasterClusterData.Length == 0) return rows;
        int at = 0;
        for (long left = Decode_MstBinNum(pMasterClusterData, ref at, isLittleEndian); left > 0; left--)
        {
            long id = Decode_MstBinID(pMasterClusterData, ref at, isLittleEndian);
            rows[id] = Decode_MstBinData(pMasterClusterData, ref at, isLittleEndian);
        }
        return rows;
    }

    /// <summary>Reads an unencrypted file; null when there is none.</summary>
    public static OrderedDictionary<long, byte[]?>? Decode_ToMasterBins(string pFilePath, bool isLittleEndian) =>
        File.Exists(pFilePath) ? Decode_ToMasterBins(File.ReadAllBytes(pFilePath), isLittleEndian) : null;

    public static long Decode_MstBinNum(byte[] data, ref int sIndex, bool isLittleEndian) =>
        ReadLong(data, ref sIndex, isLittleEndian) is >= 0 and var count ? count
        : throw new ArgumentException("A negative number of rows.");

    public static long Decode_MstBinID(byte[] data, ref int sIndex, bool isLittleEndian) => ReadLong(data, ref sIndex, isLittleEndian);

    /// <summary>A copy of the row at the index; null for a row of length 0.</summary>
    public static byte[]? Decode_MstBinData(byte[] data, ref int sIndex, bool isLittleEndian)
    {
        int length = ReadRow(data, ref sIndex, isLittleEndian).Length;
        KvMasterBin.ReadByte(data, sIndex - length, length, out byte[]? row);
        return row;
    }

    /// <summary>A whole table with its records, in the file's order.</summary>
    public static OrderedDictionary<int, T> Decode<T>(byte[] file, bool isLittleEndian) where T : KvMasterData, new()
    {
        var table = new OrderedDictionary<int, T>();
        int at = 0;
        long count = file.Length == 0 ? 0 : Decode_MstBinNum(file, ref at, isLittleEndian);
        for (; count > 0; count--) ReadRecord(table, file, ref at, isLittleEndian);
        return table;
    }

    /// <summary>Adds the next row to a table; of rows with the same id the last one counts, in the place of the first.</summary>
    internal static void ReadRecord<T>(OrderedDictionary<int, T> table, byte[] file, ref int sIndex, bool isLittleEndian)
        where T : KvMasterData, new()
    {
        long id = Decode_MstBinID(file, ref sIndex, isLittleEndian);
        var row = ReadRow(file, ref sIndex, isLittleEndian);
        if (row.IsEmpty || id != (int)id) throw new ArgumentException($"Row {id} holds nothing, or is none.");
        var record = KvMasterBin.Decode<T>(row, isLittleEndian);
        record.keyId = id;
        table[(int)id] = record;
    }

    internal static ReadOnlySpan<byte> ReadRow(byte[] data, ref int sIndex, bool isLittleEndian)
    {
        int length = KvMasterBin.ByteToInt(data.AsSpan(sIndex, 4), isLittleEndian);
        var row = data.AsSpan(sIndex + 4, length);
        sIndex += 4 + length;
        return row;
    }

    private static long ReadLong(byte[] data, ref int sIndex, bool isLittleEndian)
    {
        long number = KvMasterBin.ByteToLong(data.AsSpan(sIndex, 8), isLittleEndian);
        sIndex += 8;
        return number;
    }

    /// <summary>The file of the given records; missing ones are left out.</summary>
    public static byte[] Encode_ToMasterCluster<T>(IEnumerable<KeyValuePair<long, T>> pMasterDatas) =>
        Encode_ToMasterCluster(typeof(T), pMasterDatas.Select(x => KeyValuePair.Create(x.Key, (object?)x.Value)));

    public static byte[] Encode_ToMasterCluster(Type t, IEnumerable<KeyValuePair<long, object?>> pMasterDatas)
    {
        using var file = new MemoryStream();
        file.Write(KvMasterBin.LongToByte(0));
        long count = 0;
        foreach (var (id, record) in pMasterDatas)
        {
            if (record is null || KvMasterBin.Encode(t, record) is not { } row) continue;
            file.Write(KvMasterBin.LongToByte(id));
            file.Write(KvMasterBin.IntToByte(row.Length));
            file.Write(row);
            count++;
        }
        file.Position = 0;
        file.Write(KvMasterBin.LongToByte(count));
        return file.ToArray();
    }
}
