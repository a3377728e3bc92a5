/*
 * Builds the list of gachas on offer at a moment, with their prices, rates and presents. At asks
 * the calendar for the round, makes a limited and a step-up gacha afresh from it, and adds the
 * standing ones, which are built once and have no period. A gacha joins a Billing, with its words
 * and stars, to courses, whose steps say what a press costs and which RateTable a card comes from.
 * Rates makes the usual and the guaranteed table together, so that both favour the same cards.
 */
using Troupe.World.Cast;
using static Troupe.Client.KvDef.ePOINT_TYPE;
using static Troupe.World.Cast.Rarity;

namespace Troupe.World.Gachas;

/// <summary>Which gachas are on offer when: two that change with the calendar's round, and three that stay.</summary>
public static class GachaProgramme
{
    /// <summary>
    /// Ids of the standing gachas. Those that follow the calendar are numbered from 1000, so these
    /// have to stay below that.
    /// </summary>
    public const int Opening = 1, OfTickets = 2, OfPoints = 3;
    /// <summary>
    /// Greetings hands out the same invitations under constants of its own, 3001 and 3002, so a
    /// change here has to be made there too.
    /// </summary>
    public const int Invitation = 3001, GoldenInvitation = 3002, Stub = (int)Client.KvDef.eITEM_TYPE.PREMIUM_COIN;

    private const int StonesACard = 250, PointsACard = 500, Teal = 0, Rose = 1, Sun = 2, Lilac = 3;

    /// <summary>
    /// Static fields are set from top to bottom, and Standing reads SureSr through ForStones. Below
    /// Standing, the seal would still be null when the opening gacha is built.
    /// </summary>
    private static readonly Seal SureSr = new("sr", "10回で", "SR以上", "ひとり確定"), SureSsr = new("ssr", "さいごは", "SSR", "ひとり確定");

    /// <summary>The limited gachas, which take turns.</summary>
    private static readonly Billing[] Seasons =
    [
        Bill(11, "ソーダ色スカウト", "水族館の三人がやってくる", "aquarium", [111, 116, 85], "閉館後の水族館で、ひと晩だけのツアーがはじまります。"),
        Bill(12, "十六夜スカウト", "月の夜だけの出会い", "moon", [102, 103, 70], "少し欠けた月の下、三人がそっと幕を上げます。"),
        Bill(13, "宵祭りスカウト", "提灯の下で待ちあわせ", "festival", [108, 118, 78], "お囃子が聞こえたら、それが開演の合図です。"),
        Bill(14, "潮風ファンファーレ", "港から、はじまりの音", "sea", [100, 120, 67], "帆をいっぱいに張って、海の上の舞台へ出航します。"),
    ];

    private static readonly Billing[] Staircases =
    [
        Bill(21, "花道ステップアップ", "一段ごとに、もっと豪華", "stage", [114, 104, 113], "花道を一歩ずつ。三段めには、かならずSSRが待っています。"),
        Bill(22, "星空ステップアップ", "一段ごとに、もっと豪華", "stars", [115, 117, 121], "星の階段を一段ずつ。三段めには、かならずSSRが待っています。"),
    ];

    private static readonly Gacha[] Standing =
    [
        Lasting(Bill(1, "開幕記念スカウト", "一座の顔ぶれが勢ぞろい", "theatre", [97, 99, 101], "一座の開幕を記念して、看板アイドルが登場しやすくなっています。")),
        new(OfTickets, "Ticket", Bill(2, "招待状スカウト", "招待状1枚で1回", "post", [91, 68, 69], "届いた招待状で、新しいアイドルをお迎えしましょう。"),
            null, [ByTicket(1, Rates([]))]),
        ForPoints(Bill(3, "まちかどスカウト", "プロデュースPtで出会える", "tram", [21, 22, 23], "お仕事やライブでためたプロデュースPtでスカウトできます。")),
    ];

    /// <summary>Every gacha that there ever is, once; for those who draw banners and write news.</summary>
    public static IEnumerable<Gacha> All => Enumerable.Range(0, Seasons.Length * Staircases.Length)
        .SelectMany(round => At(Calendar.Gachas[round].Start)).DistinctBy(gacha => gacha.Billing);

    /// <summary>In the order of their tabs.</summary>
    public static List<Gacha> At(long time)
    {
        var round = Calendar.Gachas.At(time);
        return [Limited(round), StepUp(round), .. Standing];
    }

    /// <summary>That of the limited gacha, whose stars are those of the round's event.</summary>
    public static Billing SeasonOf(Round round) => round.Pick(Seasons);

    private static Gacha Limited(Round round)
    {
        var billing = SeasonOf(round);
        var rates = Rates(billing.Stars);
        var daily = new Course(3, [new("1日1回スカウト", Sun, 60, 1, rates.Usual)]) { Points = STONE_PAID, Limit = 1, IsDaily = true };
        // The limited gacha takes even ids and the step-up odd ones, so they cannot clash: round 5
        // gives 1010 and 1011. ForStones uses the course ids 1 and 2, which leaves 3 and 4 for the
        // others.
        return new(1000 + round.Number * 2, "Limited", billing, round, [.. ForStones(rates), daily, ByTicket(4, rates)]);
    }

    private static Gacha StepUp(Round round)
    {
        var billing = round.Pick(Staircases);
        var (usual, srOrBetter) = Rates(billing.Stars);
        // Together they cost what a week of play brings in free stones, so that whoever comes daily reaches the last.
        Step[] steps =
        [
            new("ステップ1・10回", Rose, 750, 10, usual) { Last = srOrBetter, Balloon = "はじめは7割引！", Seal = SureSr },
            new("ステップ2・10回", Rose, 1000, 10, usual)
            {
                Last = srOrBetter, Balloon = "招待状のおまけつき！", Seal = SureSr, Gifts = [(Invitation, 2), (Stub, 1)],
            },
            new("ステップ3・10回", Lilac, 1000, 10, usual)
            {
                Last = new("SSR確定枠", billing.Stars, (SSR, 100)), Balloon = "SSRひとり確定！", Seal = SureSsr, Gifts = [(Stub, 2)],
            },
        ];
        // The limit follows the number of steps, one press for each: 750 + 1000 + 1000 = 2750
        // stones for thirty cards, which cost 7500 at the single price.
        return new(1001 + round.Number * 2, "StepUp", billing, round, [new(1, steps) { Points = STONE, Limit = steps.Length }]);
    }

    private static Gacha Lasting(Billing billing)
    {
        var rates = Rates(billing.Stars);
        // This course names one item as its price, so its step needs no ByTicket and draws from
        // the usual table.
        var invited = new Course(3, [new("招待状で1回", Lilac, 1, 1, rates.Usual)]) { Item = Invitation };
        return new(Opening, "Opening", billing, null, [.. ForStones(rates), invited]);
    }

    private static Gacha ForPoints(Billing billing)
    {
        // No SSR and no favoured cards here. The ten-card step below sets no Last either, so all
        // its cards come from this table.
        var table = new RateTable("通常枠", [], (SR, 2), (R, 28), (N, 70));
        return new(OfPoints, "Point", billing, null,
        [
            new(1, [new("1回スカウト", Teal, PointsACard, 1, table)]) { Points = PRODUCE_POINT },
            new(2, [new("10回スカウト", Rose, 10 * PointsACard, 10, table)]) { Points = PRODUCE_POINT },
        ]);
    }

    private static Course[] ForStones((RateTable Usual, RateTable SrOrBetter) rates) =>
    [
        new(1, [new("1回スカウト", Teal, StonesACard, 1, rates.Usual)]) { Points = STONE },
        new(2,
        [
            new("10回スカウト", Rose, 10 * StonesACard, 10, rates.Usual)
            {
                // Step.TableOf turns to Last only at place 9, the tenth card; the nine before it
                // keep the usual rates.
                Last = rates.SrOrBetter, Balloon = "SR以上ひとり確定！", Seal = SureSr, Gifts = [(Stub, 1)],
            },
        ]) { Points = STONE },
    ];

    private static Course ByTicket(int id, (RateTable Usual, RateTable SrOrBetter) rates) => new(id,
    [
        new("招待状で1回", Lilac, 1, 1, rates.Usual)
        {
            // TableOf looks here before anything else, so a golden invitation draws at 97 percent
            // SR and 3 percent SSR.
            ByTicket = new Dictionary<int, RateTable> { [Invitation] = rates.Usual, [GoldenInvitation] = rates.SrOrBetter },
        },
    ]);

    /// <summary>
    /// A favoured card takes a fifth of its rarity's percentage: 0.6 of 3 for an SSR, 2.4 of 12 for
    /// an SR. The other cards share what is left, so more than five favoured in one rarity would
    /// give them a negative chance.
    /// </summary>
    private static (RateTable Usual, RateTable SrOrBetter) Rates(IReadOnlyList<Card> favoured) =>
        (new("通常枠", favoured, (SSR, 3), (SR, 12), (R, 85)), new("SR以上確定枠", favoured, (SSR, 3), (SR, 97)));

    private static Billing Bill(int number, string name, string over, string scene, int[] stars, string story) =>
        new(number, name, over, scene, [.. stars.Select(Roster.Card)], story);
}
