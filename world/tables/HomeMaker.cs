using System.Text;
using Troupe.Client;
using Troupe.World.Art;

namespace Troupe.World.Tables;

/// <summary>What the home screen always advertises.</summary>
internal sealed class HomeMaker : IMaker
{
    /// <summary>It invites the player to write on the first memorial card.</summary>
    private const int WritingBanner = 20;

    /// <summary>Where the banners lead, by their pictures' numbers.</summary>
    private static readonly (int Picture, KvScreenDef.eSCREENPATHTYPE Screen)[] Banners =
    [
        (1, KvScreenDef.eSCREENPATHTYPE.GASHA), (2, KvScreenDef.eSCREENPATHTYPE.MISSION), (4, KvScreenDef.eSCREENPATHTYPE.LIVE_TOP),
        (5, KvScreenDef.eSCREENPATHTYPE.EXCHANGE), (6, KvScreenDef.eSCREENPATHTYPE.PRODUCE_SELECT),
    ];

    public IEnumerable<WorldFile> List() => [new("home.json", () => Encoding.UTF8.GetBytes(KvJson.Encode(Desk())), Cost: 1)];

    private static KvResponseMyDesk Desk() => new()
    {
        banners =
        [
            .. Banners.Select(x => new KvResponseMyDeskBanner
            {
                imagePath = Pictures.Banner("home", x.Picture), linkTo = LinkTo(x.Screen),
            }),
            new()
            {
                imagePath = Pictures.Banner("home", WritingBanner),
                linkTo = $"dialog:{KvDialogDef.GetDialogPath(KvDialogDef.eDIALOGPATHTYPE.COMMENT_MEMORIAL)}?id={Keepsake.First}",
            },
        ],
        bgm = new() { id = 1, title = "事務所の朝" },
    };

    /// <summary>A link as banners, missions and news write it.</summary>
    public static string LinkTo(KvScreenDef.eSCREENPATHTYPE screen) => $"screen:{KvScreenDef.GetScreenPath(screen)}";
}
