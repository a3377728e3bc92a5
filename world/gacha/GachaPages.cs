/*
 * Makes one news page for each gacha in GachaProgramme, at a path ending in its billing's
 * Announcement number. List pairs each path with a function that runs Write, which puts the
 * favoured cards and one Describe line for each step of each course into HTML. GradeOf also
 * letters the portraits in GachaPictures.
 */
using System.Text;
using Troupe.World.Cast;

namespace Troupe.World.Gachas;

/// <summary>Each gacha's page of news, written from its courses, so that it promises what they give.</summary>
internal sealed class GachaPages : IMaker
{
    public IEnumerable<WorldFile> List() => GachaProgramme.All.Select(gacha =>
        WorldFile.Page($"announcements/{gacha.Billing.Announcement}", () => Encoding.UTF8.GetBytes(Write(gacha))));

    /// <summary>A card's rarity as players read it: with a + where she comes changed.</summary>
    public static string GradeOf(Card card) => card.IsChangedOnly ? $"{card.Rarity}+" : $"{card.Rarity}";

    private static string Write(Gacha gacha)
    {
        // Stays empty when no chance is favoured, and the heading is then left out as well.
        string stars = string.Concat(gacha.Featured.Select(card => $"<li><b>{GradeOf(card)}</b> {card.Nickname}{card.Idol.Name}</li>"));
        string courses = string.Concat(gacha.Courses.SelectMany(course => course.Steps.Select(step => Describe(course, step))));
        return $"""
            <h1>{gacha.Billing.Name}</h1>
            <p>{gacha.Billing.Story}</p>
            {(stars == "" ? "" : $"<h2>登場しやすいアイドル</h2><ul>{stars}</ul>")}
            <h2>スカウトのしかた</h2>
            <ul>{courses}</ul>
            <hr>
            <p>すでにいるアイドルのカードは上限解放され、その報酬がプレゼントボックスに届きます。</p>
            """;
    }

    private static string Describe(Course course, Step step)
    {
        // Null means that an item pays; a point type without a case of its own reads as plain
        // stones.
        string price = course.Points switch
        {
            null => $"招待状{step.Price}枚",
            Client.KvDef.ePOINT_TYPE.PRODUCE_POINT => $"プロデュースPt {step.Price}",
            Client.KvDef.ePOINT_TYPE.STONE_PAID => $"有償あかり石{step.Price}個",
            _ => $"あかり石{step.Price}個",
        };
        // Last goes first: the golden invitation's table is named only without it, and a step that
        // lacks that ticket promises nothing.
        string promise = step.Last is { } last ? $"さいごの1回は「{last.Name}」から登場します。"
            : step.ByTicket.GetValueOrDefault(GachaProgramme.GoldenInvitation) is { } golden ? $"金の招待状なら「{golden.Name}」から登場します。" : "";
        return $"<li><b>{step.Text}</b>：{price}。{promise}{(step.Gifts.Count > 0 ? "おまけつき。" : "")}</li>";
    }
}
