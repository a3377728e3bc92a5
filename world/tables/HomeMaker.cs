using System.Text;
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Gachas;
using static Troupe.Client.KvScreenDef;

namespace Troupe.World.Tables;

/// <summary>What the home screen always advertises.</summary>
internal sealed class HomeMaker : IMaker
{
    /// <summary>The song that the fourth banner names.</summary>
    private const int NewSong = 17;

    /// <summary>Where the banners lead, by their pictures' numbers.</summary>
    private static readonly (int Picture, string Link)[] Banners =
    [
        (1, $"{LinkTo(eSCREENPATHTYPE.GASHA)}?gasha_id={GachaProgramme.Opening}"), (2, LinkTo(eSCREENPATHTYPE.MISSION)),
        (4, $"{LinkTo(eSCREENPATHTYPE.ZORVI_LIVE_TOP)}?song_id={NewSong}"), (5, LinkTo(eSCREENPATHTYPE.EXCHANGE)),
        (6, LinkTo(eSCREENPATHTYPE.PRODUCE_SELECT)),
        (20, $"dialog:{KvDialogDef.GetDialogPath(KvDialogDef.eDIALOGPATHTYPE.COMMENT_MEMORIAL)}?id={Keepsake.First}"),
    ];

    public IEnumerable<WorldFile> List() => [new("home.json", () => Encoding.UTF8.GetBytes(KvJson.Encode(Desk())), Cost: 1)];

    private static KvResponseMyDesk Desk() => new()
    {
        banners =
        [
            .. Banners.Select(x => new KvResponseMyDeskBanner { imagePath = Pictures.Banner("home", x.Picture), linkTo = x.Link }),
        ],
        bgm = new() { id = 1, title = "事務所の朝" },
    };

    /// <summary>A link as banners, missions and news write it.</summary>
    public static string LinkTo(eSCREENPATHTYPE screen) => $"screen:{KvScreenDef.GetScreenPath(screen)}";
}
