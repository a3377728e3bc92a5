namespace Troupe.Client;

/// <summary>One mission of the player.</summary>
public class KvResponseUserMission
{
    public int id;
    public int missionId; // in the master data
    public bool isCleared;
    public bool hasGivenRewards;
    public long startAt;
    public long endAt;
    public long currentCount;
    public long maxCount;
    public string displayType = ""; // "song" for a mission about one song
    public KvResponseMissionDetails details = new();

    public bool IsSongMission() => displayType == "song";

    public KvMasterMission? FindMasterMission() => KvMasterManager.GetMasterDataSingle<KvMasterMission>(missionId);

    public bool HasLinkTo() => FindMasterMission() is { linkTo.Length: > 0 };

    /// <summary>Where the mission can be done; null when it names no such place.</summary>
    public KvBannerLinkBase? CreateBannerLink()
    {
        if (FindMasterMission() is not { } mission) return null;
        bool isRandomSong = IsSongMission() && mission.type == "Mission::ZorviLive::Clear::Random";
        return KvBannerLinkFactory.Create(isRandomSong ? $"{mission.linkTo}?song_id={details.songId}" : mission.linkTo);
    }
}
