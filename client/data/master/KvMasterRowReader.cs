using System.Reflection;
using System.Text;

namespace Troupe.Client;

/// <summary>
/// Fills records of one class from rows. The rows of a table nearly always carry the same fields in the same order, so the
/// reader keeps what it found out about the last row's head and looks names up only when the head is another one.
/// </summary>
internal sealed class KvMasterRowReader
{
    /// <summary>The reader of a class.</summary>
    public static class Of<T>
    {
        public static readonly KvMasterRowReader Reader = new(typeof(T));
    }

    private readonly record struct Column(KvMasterBin.Kind Kind, FieldInfo? Field);

    private sealed record Head(byte[] Bytes, Column[] Columns);

    private const int CountLength = 4, LeastFieldLength = 12, LongestShared = 40;

    private readonly Dictionary<string, FieldInfo> fields;
    private readonly string?[] texts = new string?[256];
    private Head head = new([], []);

    private KvMasterRowReader(Type type) => fields =
        type.GetFields(BindingFlags.Instance | BindingFlags.Public).DistinctBy(x => x.Name).ToDictionary(x => x.Name);

    public void Fill(object record, ReadOnlySpan<byte> row, bool isLittleEndian)
    {
        var known = head;
        if (known.Bytes.Length == 0 || !row.StartsWith(known.Bytes)) head = known = ReadHead(row, isLittleEndian);
        int at = known.Bytes.Length;
        foreach (var (kind, field) in known.Columns)
        {
            var value = ReadCounted(row, ref at, isLittleEndian);
            if (field is null) continue;
            field.SetValue(record, kind switch
            {
                KvMasterBin.Kind.Int => KvMasterBin.ByteToInt(value, isLittleEndian),
                KvMasterBin.Kind.Float => KvMasterBin.ByteToFloat(value, isLittleEndian),
                KvMasterBin.Kind.Bool => KvMasterBin.ByteToBool(value),
                KvMasterBin.Kind.Long => KvMasterBin.ByteToLong(value, isLittleEndian),
                _ => ReadText(value),
            });
        }
    }

    /// <summary>Kinds, scenes and paths repeat from row to row; each such text is kept in memory once.</summary>
    private string ReadText(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length is 0 or > LongestShared) return KvMasterBin.ByteToString(bytes);
        var hash = new HashCode();
        hash.AddBytes(bytes);
        ref string? shared = ref texts[hash.ToHashCode() & texts.Length - 1];
        return shared is { } text && Ascii.Equals(bytes, text) ? text : shared = KvMasterBin.ByteToString(bytes);
    }

    /// <summary>A field whose type in the row is unknown, or another than in the record, is skipped like an unknown one.</summary>
    private Head ReadHead(ReadOnlySpan<byte> row, bool isLittleEndian)
    {
        int count = KvMasterBin.ByteToInt(row, isLittleEndian), at = CountLength;
        if (count < 0 || count > row.Length / LeastFieldLength)
            throw new ArgumentException($"A row of {row.Length} bytes claims {count} fields.");
        var columns = new Column[count];
        for (int i = 0; i < count; i++, at += 4)
            columns[i] = new Column((KvMasterBin.Kind)KvMasterBin.ByteToInt(row.Slice(at, 4), isLittleEndian), null);
        for (int i = 0; i < count; i++)
        {
            string name = KvMasterBin.ByteToString(ReadCounted(row, ref at, isLittleEndian));
            if (fields.TryGetValue(name, out var field) && KvMasterBin.KindOf(field.FieldType) == columns[i].Kind)
                columns[i] = columns[i] with { Field = field };
        }
        return new Head(row[..at].ToArray(), columns);
    }

    private static ReadOnlySpan<byte> ReadCounted(ReadOnlySpan<byte> row, ref int at, bool isLittleEndian)
    {
        int length = KvMasterBin.ByteToInt(row.Slice(at, 4), isLittleEndian);
        var bytes = row.Slice(at + 4, length);
        at += 4 + length;
        return bytes;
    }
}
