using System.Buffers.Binary;
using System.Reflection;
using System.Text;

namespace Troupe.Client;

/// <summary>
/// One row as bytes: how many fields it has, their types, their names, their values. The public fields of a record are
/// filled by name; what the row doesn't carry keeps its value, what the record doesn't know is skipped. Damage throws an
/// <see cref="ArgumentException"/>. All callers pass false for the byte order, which reads little-endian numbers.
/// </summary>
public static class KvMasterBin
{
    public const string cEXTENSION_FORMAT = ".mst";
    public const int c_NULLVALUE_INT = 0;
    public const float c_NULLVALUE_FLOAT = 0;
    public const string c_NULLVALUE_STRING = "";
    public const bool c_NULLVALUE_BOOL = false;
    public const long c_NULLVALUE_LONG = 0;

    internal enum Kind { Int, Float, String, Bool, Long }

    /// <summary>A row of no bytes gives a record with its defaults; a missing one is an error.</summary>
    public static T Decode<T>(byte[] pBinary, bool isLittleEndian) where T : new()
    {
        ArgumentNullException.ThrowIfNull(pBinary);
        return Decode<T>(pBinary.AsSpan(), isLittleEndian);
    }

    /// <summary>Reads an unencrypted file.</summary>
    public static T Decode<T>(string pFilePath, bool isLittleEndian) where T : new() =>
        Decode<T>(File.ReadAllBytes(pFilePath), isLittleEndian);

    internal static T Decode<T>(ReadOnlySpan<byte> row, bool isLittleEndian) where T : new()
    {
        var record = new T();
        if (row.Length > 0) KvMasterRowReader.Of<T>.Reader.Fill(record, row, isLittleEndian);
        return record;
    }

    /// <summary>Null when the type has no public fields.</summary>
    public static byte[]? Encode<T>(T pMasterClass) where T : notnull => Encode(typeof(T), pMasterClass);

    public static byte[]? Encode(Type t, object pMasterClass)
    {
        var all = t.GetFields(BindingFlags.Instance | BindingFlags.Public);
        if (all.Length == 0) return null;
        var fields = Array.FindAll(all, x => KindOf(x.FieldType) is not null);
        using var row = new MemoryStream();
        row.Write(IntToByte(fields.Length));
        foreach (var field in fields) row.Write(IntToByte((int)KindOf(field.FieldType)!));
        foreach (var field in fields) WriteCounted(row, StringToByte(field.Name));
        foreach (var field in fields)
            WriteCounted(row, field.GetValue(pMasterClass) switch
            {
                int x => IntToByte(x),
                float x => FloatToByte(x),
                bool x => BoolToByte(x),
                long x => LongToByte(x),
                var x => StringToByte((string?)x),
            });
        return row.ToArray();
    }

    private static void WriteCounted(MemoryStream row, byte[] bytes)
    {
        row.Write(IntToByte(bytes.Length));
        row.Write(bytes);
    }

    internal static Kind? KindOf(Type type) =>
        type == typeof(int) ? Kind.Int : type == typeof(float) ? Kind.Float : type == typeof(string) ? Kind.String :
        type == typeof(bool) ? Kind.Bool : type == typeof(long) ? Kind.Long : null;

    /// <summary>Copies bytes from an index on, null for a length of 0, and returns the index behind them.</summary>
    public static int ReadByte(byte[] pBinary, int sIndexNow, int sReadLength, out byte[]? pReaded)
    {
        pReaded = sReadLength < 1 ? null : pBinary.AsSpan(sIndexNow, sReadLength).ToArray();
        return sIndexNow + sReadLength;
    }

    public static byte[] CombineByte(byte[] a, byte[] b) => [.. a, .. b];

    // ---- values: no bytes stand for zero, false or an empty text -----------------------------------------

    public static int ByteToInt(ReadOnlySpan<byte> bytes, bool isLittleEndian) => bytes.IsEmpty ? c_NULLVALUE_INT
        : isLittleEndian ? BinaryPrimitives.ReadInt32BigEndian(bytes) : BinaryPrimitives.ReadInt32LittleEndian(bytes);

    public static float ByteToFloat(ReadOnlySpan<byte> bytes, bool isLittleEndian) => bytes.IsEmpty ? c_NULLVALUE_FLOAT
        : isLittleEndian ? BinaryPrimitives.ReadSingleBigEndian(bytes) : BinaryPrimitives.ReadSingleLittleEndian(bytes);

    public static long ByteToLong(ReadOnlySpan<byte> bytes, bool isLittleEndian) => bytes.IsEmpty ? c_NULLVALUE_LONG
        : isLittleEndian ? BinaryPrimitives.ReadInt64BigEndian(bytes) : BinaryPrimitives.ReadInt64LittleEndian(bytes);

    public static bool ByteToBool(ReadOnlySpan<byte> bytes) => !bytes.IsEmpty && bytes[0] != 0;

    public static string ByteToString(ReadOnlySpan<byte> bytes) => Encoding.UTF8.GetString(bytes);

    public static byte[] IntToByte(int value) => BitConverter.GetBytes(value);

    public static byte[] FloatToByte(float value) => BitConverter.GetBytes(value);

    public static byte[] LongToByte(long value) => BitConverter.GetBytes(value);

    public static byte[] BoolToByte(bool value) => [value ? (byte)1 : (byte)0];

    public static byte[] StringToByte(string? value) => Encoding.UTF8.GetBytes(value ?? c_NULLVALUE_STRING);
}
