/*
 * Checks the binary format of master data, from the bytes of one row up to whole tables.
 * KvMasterBin handles a row and KvMasterCluster a table, which stores each encoded row behind its
 * key and length, so the byte strings here nest the first format in the second. Plain is small
 * enough to be spelled out as bytes; Mixed has fields of several types, whose initial values show
 * what decoding left alone. Decoding has to be lenient about unknown fields but strict about
 * counts and lengths that do not fit.
 */
using Troupe.Client;

namespace Troupe.Tests.DataTests;

public sealed class MasterFormatTests
{
    private sealed class Plain
    {
        public int rarity;
    }

    private sealed class Mixed : KvMasterData
    {
        public string text = "unset";
        public bool flag;
        public float number = 1.5f;
        public long time;
        /// <summary>
        /// The two names differ only in case, so a lookup that ignored case would mix them up.
        /// </summary>
        public int level = 1, Level = 2;
        public List<int> list = [3];
    }

    /// <summary>
    /// One field, type 0, a name of 6 bytes ("rarity"), then a value of 4 bytes holding 3, with the
    /// numbers in little-endian order. That makes 26 bytes, the 1A that stands before the row in a
    /// table.
    /// </summary>
    private const string Row = "010000000000000006000000726172697479" + "04000000" + "03000000";

    [Fact]
    public void The_bytes_of_a_row_and_of_a_table_are_fixed()
    {
        Assert.Equal(Row, Convert.ToHexString(KvMasterBin.Encode(new Plain { rarity = 3 })!));
        // The row count and each key take 8 bytes, the length of a row only 4.
        Assert.Equal("0100000000000000" + "0500000000000000" + "1A000000" + Row,
            Convert.ToHexString(KvMasterCluster.Encode_ToMasterCluster([KeyValuePair.Create(5L, new Plain { rarity = 3 })])));
    }

    [Fact]
    public void A_table_comes_back_as_it_was_written()
    {
        // Key 7 comes twice and 8 has no row: the later 7 wins but keeps the first one's place,
        // and 8 is left out, hence the keys 7 and -2.
        var rows = new List<KeyValuePair<long, Mixed?>>
        {
            new(7, new Mixed { text = "ねこ|いぬ", flag = true, number = -0.25f, time = 1L << 40, level = -9, list = [] }),
            new(8, null),
            new(-2, new Mixed { text = "", level = 4 }),
            new(7, new Mixed { text = "again" }),
        };
        // Bytes behind the last counted row must not disturb the reading.
        byte[] file = [.. KvMasterCluster.Encode_ToMasterCluster(rows), 1, 2, 3];
        var table = KvMasterCluster.Decode<Mixed>(file, false);
        Assert.Equal([7, -2], table.Keys);
        Assert.Equal(("again", 7L), (table[7].text, table[7].keyId));
        Assert.Equal(("", 4, 2, -2L), (table[-2].text, table[-2].level, table[-2].Level, table[-2].keyId));
        Assert.Equal([3], table[-2].list);

        // The first row 7 is replaced in the full table, so it is encoded alone to check its
        // values. 1L << 40 would be lost if time were stored in 32 bits.
        var first = KvMasterBin.Decode<Mixed>(KvMasterCluster.Decode_ToMasterBins(
            KvMasterCluster.Encode_ToMasterCluster(rows[..1]), false)[7]!, false);
        Assert.Equal(("ねこ|いぬ", true, -0.25f, 1L << 40, -9), (first.text, first.flag, first.number, first.time, first.level));
    }

    /// <summary>Rows: count; types; names; values.</summary>
    [Theory]
    [InlineData("01000000" + "03000000" + "04000000666C6167" + "0100000002", "unset True 1.5 1", "any byte but 0 is true")]
    [InlineData("01000000" + "02000000" + "0400000074657874" + "00000000", " False 1.5 1", "no bytes are an empty text")]
    [InlineData("02000000" + "09000000" + "00000000" + "0500000066616C7365" + "050000006C6576656C" + "03000000AABBCC" + "0400000005000000",
        "unset False 1.5 5", "a field of an unknown type does not shift the next")]
    [InlineData("01000000" + "02000000" + "050000006C6576656C" + "0200000031 32", "unset False 1.5 1",
        "a value of another type is skipped")]
    public void Fields_are_filled_by_name_and_type(string row, string expected, string why)
    {
        // With several fields, the types come first, then the names, then the values. In the third
        // row, type 9 is skipped by its length of 3, and level still gets its 5.
        var record = KvMasterBin.Decode<Mixed>(Convert.FromHexString(row.Replace(" ", "")), false);
        Assert.True(expected == FormattableString.Invariant($"{record.text} {record.flag} {record.number} {record.level}"), why);
    }

    /// <summary>
    /// Most rows keep a valid head of count 1 and key 5 and break one thing behind it. The id that
    /// is none is 5 + 2^32, which does not fit the int keys of a decoded table.
    /// </summary>
    [Theory]
    [InlineData("01000000", "a table that ends in its head")]
    [InlineData("FFFFFFFFFFFFFFFF", "a negative number of rows")]
    [InlineData("FFFFFFFFFFFFFF7F", "more rows than bytes")]
    [InlineData("01000000000000000500000000000000" + "FFFFFF7F" + "00", "a row that claims more than there is")]
    [InlineData("01000000000000000500000000000000" + "FFFFFFFF", "a row of negative length")]
    [InlineData("01000000000000000500000000000000" + "00000000", "a row that holds nothing")]
    [InlineData("01000000000000000500000001000000" + "04000000" + "00000000", "an id that is none")]
    [InlineData("01000000000000000500000000000000" + "04000000" + "FFFFFF7F", "more fields than bytes")]
    [InlineData("01000000000000000500000000000000" + "10000000" + "01000000" + "00000000" + "FFFFFF7F" + "00000000", "a name without end")]
    [InlineData("01000000000000000500000000000000" + "17000000" + "01000000" + "00000000" + "050000006C6576656C" + "0200000001 00",
        "a number that is cut off")]
    public void Damage_is_an_error_and_costs_no_memory(string file, string why)
    {
        byte[] bytes = Convert.FromHexString(file.Replace(" ", ""));
        long before = GC.GetAllocatedBytesForCurrentThread();
        var error = Record.Exception(() => KvMasterCluster.Decode<Mixed>(bytes, false));
        Assert.True(error is ArgumentException, $"{why}: {error}");
        // Less than 1 MiB may be allocated, so a claimed count or length has to be checked against
        // the bytes at hand before memory is reserved for it.
        Assert.True(GC.GetAllocatedBytesForCurrentThread() - before < 1 << 20, why);
    }
}
