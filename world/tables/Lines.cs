using Troupe.World.Cast;

namespace Troupe.World.Tables;

/// <summary>What idols say. Each has her own lines; where she has none yet, she speaks as others of her temper do.</summary>
internal static class Lines
{
    private static readonly ILookup<(string, Temper), string> OfTempers = TextTable.Read("tables/lines",
        f => (Key: (f[0], Enum.Parse<Temper>(f[1], true)), Text: f[2])).ToLookup(x => x.Key, x => x.Text);

    /// <summary>By idol; what she says to one of the others names her, as in "ask ココ".</summary>
    private static readonly IReadOnlyList<List<(string Occasion, string To, string Text)>> Own = [.. Roster.Idols.Select(idol =>
        TextTable.Read($"cast/lines/{idol.Id:00}", f => (f[0].Split(' ')[0], f[0].Split(' ').ElementAtOrDefault(1) ?? "", f[1])))];

    /// <summary>Her lines for an occasion, with the places where they may break marked by "|".</summary>
    public static IEnumerable<string> Of(string occasion, Idol idol, Idol? other = null)
    {
        var own = Own[idol.Id - 1].Where(x => x.Occasion == occasion && (other?.Name.EndsWith(x.To, StringComparison.Ordinal) ?? x.To == ""));
        return own.Any() ? own.Select(x => Breakable(x.Text)) : OfTempers[(occasion, idol.Temper)].Select(x => Breakable(x)
            .Replace("{I}", idol.Self).Replace("{job}", idol.FormerJob).Replace("{hobby}", idol.Hobby).Replace("{unit}", idol.Unit.Name)
            .Replace("{other}", other is null ? "" : CallName(other)));
    }

    /// <summary>Where a row goes on behind an exclamation or a question, a blank parts the two.</summary>
    private static string Breakable(string text) => text.Replace("！/", "！ |").Replace("？/", "？ |").Replace('/', '|');

    public static string One(string occasion, Idol idol) => Of(occasion, idol).First();

    /// <summary>What the others call her: the given name, the part of the reading after the blank.</summary>
    private static string CallName(Idol idol)
    {
        string given = idol.Kana.Split(' ')[^1];
        int length = idol.Name.Contains(' ') ? idol.Name.Split(' ')[^1].Length : 0;
        string written = length > 0 ? idol.Name[^length..]
            : idol.Name.EndsWith(given, StringComparison.Ordinal) ? given : Katakana(given, idol.Name);
        return written + "さん";
    }

    /// <summary>Some are written in katakana, which stand 96 places above hiragana.</summary>
    private static string Katakana(string given, string name)
    {
        string katakana = string.Concat(given.Select(x => x is >= 'ぁ' and <= 'ゖ' ? (char)(x + 96) : x));
        return name.EndsWith(katakana, StringComparison.Ordinal) ? katakana : given;
    }
}
