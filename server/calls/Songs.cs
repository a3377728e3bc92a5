using Troupe.Client;

namespace Troupe.Server;

/// <summary>The songs that a player can choose from.</summary>
internal sealed class Songs(GameData data)
{
    [Serves(SONG_GET)]
    public KvResponseSong List(Visit visit, KvRequestSongAll request)
    {
        var songs = data.Rows<KvMasterSong>().Where(song => song.isDisplayable != 0).ToList();
        return new()
        {
            songs = songs.ConvertAll(song => Show(visit.Player, (int)song.keyId)),
            discographies = [.. songs.Select(song => song.seriesId).Distinct().Select(series => new KvResponseSongDiscography
            {
                id = series,
                name = data.Find<KvMasterUnit>(series)?.name ?? "",
                priority = series,
            })],
        };
    }

    private KvResponseSongInfo Show(Player player, int songId) => new()
    {
        id = songId,
        playable = true,
        mvPlayable = true,
        difficulties = [.. data.Rows<KvMasterSongDifficulty>().Where(row => row.songId == songId).OrderBy(row => row.difficulty)
            .Select(row => new KvResponseSongDifficulty
            {
                id = (int)row.keyId,
                difficulty = row.difficulty,
                level = row.level,
                bestScore = player.BestScores.GetValueOrDefault((int)row.keyId),
                bestTotalScore = player.BestScores.GetValueOrDefault((int)row.keyId),
            })],
    };
}
