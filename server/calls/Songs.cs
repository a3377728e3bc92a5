using Troupe.Client;
using Troupe.World;

namespace Troupe.Server;

/// <summary>
/// The songs that a player can choose from. Most are open from the beginning, some come with a level or as a reward. A song's music
/// video opens with the first score in it; that of the first song is open to everybody.
/// </summary>
internal sealed class Songs(GameData data, Levels levels, Agency agency, Marathons marathons)
{
    private const int Theme = 1;

    [Serves(SONG_GET)]
    public KvResponseSong List(Visit visit, KvRequestSongAll request)
    {
        var songs = data.Rows<KvMasterSong>().Where(song => song.IsDisplayable()).ToList();
        if (request.targetType == KvDef.GetStringFromLiveType(KvDef.eLIVE_TYPE.MARATHON_EVENT))
            songs = [.. songs.IntersectBy(marathons.SongsOf(visit, marathons.Running(visit, request.targetId)), song => (int)song.keyId)];
        var answer = new KvResponseSong
        {
            songs = songs.ConvertAll(song => Show(visit.Player, (int)song.keyId)),
            discographies = [.. songs.Select(song => song.seriesId).Distinct().Select(series => new KvResponseSongDiscography
            {
                id = series,
                name = data.Find<KvMasterUnit>(series)?.name ?? "",
                priority = -series,
            })],
        };
        if (request.targetType == KvDef.GetStringFromLiveType(KvDef.eLIVE_TYPE.ZORVI_LIVE))
            answer.songs.Find(song => song.id == agency.PickUpSong(visit.Now))?.scoreEnhance += Agency.PickUpBonus;
        return answer;
    }

    /// <summary>What a level has opened stays open, whatever later songs ask for.</summary>
    [Serves(UPDATE_SONG_BY_USER_LEVEL)]
    public KvResponseUpdateSongsByUserLevel KeepSongsOfLevel(Visit visit)
    {
        visit.Player.ReleasedSongs.AddRange(OpenTo(visit.Player).Except(visit.Player.ReleasedSongs));
        return new();
    }

    public bool IsOpen(Player player, int songId) =>
        levels.OfPlayer(player.Exp).level >= SongReleases.LevelOf(songId) || player.ReleasedSongs.Contains(songId);

    public List<int> OpenTo(Player player) => [.. data.Table<KvMasterSong>().Keys.Where(song => IsOpen(player, song))];

    public bool HasVideo(Player player, int songId) =>
        songId == Theme || ChartsOf(songId).Any(chart => player.BestScores.ContainsKey((int)chart.keyId));

    public KvResponseSongInfo Show(Player player, int songId) => new()
    {
        id = songId,
        playable = IsOpen(player, songId),
        mvPlayable = HasVideo(player, songId),
        difficulties = [.. ChartsOf(songId).Select(row => new KvResponseSongDifficulty
        {
            id = (int)row.keyId,
            difficulty = row.difficulty,
            level = row.level,
            bestScore = player.BestScores.GetValueOrDefault((int)row.keyId),
            bestTotalScore = player.BestScores.GetValueOrDefault((int)row.keyId),
            bestRank = Ranks.Best(player, row),
        })],
    };

    private IEnumerable<KvMasterSongDifficulty> ChartsOf(int songId) =>
        data.Rows<KvMasterSongDifficulty>().Where(row => row.songId == songId).OrderBy(row => row.difficulty);
}
