using Troupe.Client;
using Troupe.World;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>
/// The agency live's programme: each week recommends two idols and picks a song up, each day has its assigned song and its campaign.
/// </summary>
internal sealed class Agency(GameData data, Producers producers, Friends friends)
{
    /// <summary>By how much the picked-up song and each recommended idol raise the score.</summary>
    public const float PickUpBonus = 0.2f, RecommendedBonus = 0.05f;

    private const int Supporters = 12;

    [Serves(ZORVI_LIVE_GET)]
    public KvResponseZorviLive Programme(Visit visit)
    {
        Round week = Calendar.Weeks.At(visit.Now), day = Calendar.Days.At(visit.Now);
        return new()
        {
            zorviLive = new()
            {
                id = week.Number + 1, startAt = week.Start, endAt = week.End,
                recommendedCharacterSet = new() { characterIds = Recommended(visit.Now), startAt = week.Start, endAt = week.End - 1 },
                dailyMissionSong = new() { songId = AssignedSong(visit.Now), startAt = day.Start, endAt = day.End },
                pickupSongDifficulties = Campaign(visit.Now).ConvertAll(chart => new KvResponsePickupSongDifficulties
                {
                    songId = chart.songId, songDifficultyId = (int)chart.keyId, startAt = day.Start, endAt = day.End,
                }),
            },
        };
    }

    /// <summary>All friends, and a dozen others who change with the hour.</summary>
    [Serves(ZORVI_LIVE_GUEST_GET)]
    public KvResponseZorviLiveGuests Guests(Visit visit)
    {
        var strangers = Producers.All.Where(producer => !visit.Player.Friends.Contains(producer.Id));
        return new()
        {
            friends = [.. friends.Approved(visit).Select(row => row.friend).Where(friend => friend.centerCard.id != 0)],
            supporters = [.. strangers.OrderBy(producer => producer.Luck(visit.Now / Calendar.Hour)).Take(Supporters)
                .Select(producer => producers.Show(visit, producer))],
        };
    }

    /// <summary>The same for everybody, whether she has these idols or not.</summary>
    public List<int> Recommended(long now)
    {
        var idols = data.Table<KvMasterCharacter>().Keys.ToList();
        var week = Calendar.Weeks.At(now);
        return [.. Turn(idols, week, 7, 0), .. Turn(idols, week, 7, idols.Count / 2)];
    }

    /// <summary>0 in a world without songs, as for the assigned song.</summary>
    public int PickUpSong(long now) => Turn(OpenSongs, Calendar.Weeks.At(now), 5, 0).FirstOrDefault();

    public int AssignedSong(long now) => Turn(OpenSongs, Calendar.Days.At(now), 7, 0).FirstOrDefault();

    /// <summary>The charts that give one reward more today: all of one song's.</summary>
    public List<KvMasterSongDifficulty> Campaign(long now)
    {
        int song = Turn(OpenSongs, Calendar.Days.At(now), 7, 3).FirstOrDefault();
        return [.. data.Rows<KvMasterSongDifficulty>().Where(chart => chart.songId == song)];
    }

    /// <summary>The kinds of reward that a live earns by today's programme.</summary>
    public IEnumerable<eLIVE_REWARD_TYPE> Extras(long now, KvMasterSongDifficulty chart, IEnumerable<int> idols)
    {
        if (idols.Intersect(Recommended(now)).Any()) yield return eLIVE_REWARD_TYPE.RECOMMENDED_CHARACTER;
        if (Campaign(now).Contains(chart)) yield return eLIVE_REWARD_TYPE.PICKUP_SONG_DIFFICULTY;
    }

    /// <summary>The factor on the score.</summary>
    public float Bonus(long now, int songId, IEnumerable<int> idols) =>
        1 + (songId == PickUpSong(now) ? PickUpBonus : 0) + RecommendedBonus * idols.Intersect(Recommended(now)).Count();

    /// <summary>Those that everybody can play.</summary>
    private List<int> OpenSongs => [.. data.Table<KvMasterSong>().Keys.Where(song => SongReleases.LevelOf(song) == 1)];

    /// <summary>Whose turn it is, in strides so that neighbours do not follow each other; nobody's in an empty list.</summary>
    private static IEnumerable<int> Turn(List<int> ids, Round round, int stride, int shift) =>
        ids.Count == 0 ? [] : [(round with { Number = round.Number * stride + shift }).Pick(ids)];
}
