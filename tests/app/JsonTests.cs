using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.AppTests;

public class JsonTests
{
    private enum Mood { Calm, Bright = 7 }

    private class Base
    {
        public int first = 1;
    }

    private class Inner
    {
        public string text = "kept";
        public Inner? next;
        public Corner? corner;
    }

    private class Corner
    {
        public int[]? sides;
    }

    private struct Point
    {
        public float x, y;
    }

    private class Record : Base, IKvJsonCallbacks
    {
        public ulong big;
        public float share;
        public Mood mood;
        public Inner inner = new();
        public List<Inner> rows = [];
        public int[] numbers = [];
        public Point place;
        [Set] private bool marked;
        [NonSerialized] public string mine = "mine";
        public Dictionary<string, int> map = [];
        public Sprite? picture;
        public Action? callback;
        public int Calls;

        public void OnBeforeSerialize() => marked = true;

        public void OnAfterDeserialize() => Calls = marked ? 1 : -1;
    }

    [Fact]
    public void A_record_is_written_by_name_base_class_first_and_read_back()
    {
        var record = new Record
        {
            big = ulong.MaxValue, share = 0.7f, mood = Mood.Bright, rows = [new() { text = "a\"\n日" }], numbers = [3, -4],
            place = new() { x = 1.5f },
        };
        string json = KvJson.Encode(record);
        Assert.Equal("""
            {"first":1,"big":18446744073709551615,"share":0.7,"mood":7,"inner":{"text":"kept","next":null,"corner":null},
            """.Trim() + """
            "rows":[{"text":"a\"\n日","next":null,"corner":null}],"numbers":[3,-4],"place":{"x":1.5,"y":0.0},"marked":true,"Calls":0}
            """.Trim(), json);
        var copy = new Record();
        KvJson.Decode(json, copy);
        Assert.Equal(1, copy.Calls);
        copy.Calls = 0;
        Assert.Equal(json.Replace("\"corner\":null", "\"corner\":{\"sides\":[]}"), KvJson.Encode(copy));
    }

    [Fact]
    public void Reading_keeps_what_is_absent_fills_records_in_place_and_leaves_no_null()
    {
        var record = new Record { big = 5, inner = { text = "old" }, rows = [new()], numbers = [1] };
        var inner = record.inner;
        KvJson.Decode("""
            { "unknown": { "a": [1, {}] }, "inner": { "next": null }, "rows": null, "share": 2, "first": "12", "mood": 1e99,
              "mine": "theirs", "map": { "a": 1 }, "numbers": [] }
            """, record);
        Assert.Same(inner, record.inner);
        Assert.Equal(("old", 5ul, 2f, 12, Mood.Calm), (record.inner.text, record.big, record.share, record.first, record.mood));
        Assert.Empty(record.inner.corner!.sides!);
        Assert.Null(record.inner.next);
        Assert.Empty(record.rows);
        Assert.Empty(record.numbers);
        Assert.Equal("mine", record.mine);
        Assert.Empty(record.map);
    }

    [Theory, InlineData("nonsense"), InlineData("[1]"), InlineData("{\"first\": 1"), InlineData("{\"first\"")]
    public void What_is_not_its_json_is_refused(string text) =>
        Assert.Throws<ArgumentException>(() => KvJson.Decode(text, new Record()));

    [Fact]
    public void Empty_text_changes_nothing()
    {
        var record = new Record { first = 3 };
        KvJson.Decode("", record);
        KvJson.Decode(null, record);
        Assert.Equal(3, record.first);
    }
}
