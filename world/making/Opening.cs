using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Tables;

namespace Troupe.World;

/// <summary>
/// What a new player's way from the title to home needs: the tables, and all that the client downloads at first. The rest can be made
/// while the game is played.
/// </summary>
internal static class Opening
{
    private static readonly string[] Paths =
    [
        "home.json", "masters/", "pages/",
        "assets/Audio/Bgm/bgm_common", "assets/Audio/Bgm/bgm_event", "assets/Audio/Bgm/bgm_produce", "assets/Audio/Se/",
        "assets/Sprite/99_System/", "assets/Sprite/Banner/", "assets/Sprite/MyPage/", "assets/Sprite/Unit/",
        // What the tutorial shows.
        "assets/Sprite/10_Rule/", $"assets/Sprite/{Pictures.Jacket(QuestRows.TutorialSong)}",
        $"assets/Sprite/{Pictures.SongBackground(QuestRows.TutorialSong)}",
        // The list of bundles tells which others a story needs.
        "bundles/charageki/drama/",
        .. Roster.Cards.Concat(WayCards.All).Where(card => card.Rarity <= Rarity.R).Select(card => $"assets/Sprite/03_Card/{card.Id}/01/"),
    ];

    public static bool Needs(string file) => Array.Exists(Paths, path => file.StartsWith(path, StringComparison.Ordinal));
}
