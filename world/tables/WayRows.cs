/*
 * Makes the missions of the agency way with their rewards. All takes each idol of the roster,
 * RoadOf lists her nine steps in order, and RowsOf turns a step into one mission and a row for
 * each reward. A step's place in the list becomes part of its id.
 */
using Troupe.Client;
using Troupe.World.Cast;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe.World.Tables;

/// <summary>Each idol's road on the agency way: it gives her card, raises it twice, and dresses her on the way.</summary>
internal sealed class WayRows : IRows
{
    /// <summary>
    /// Ladder is the item that the fifth and the ninth step give, one each time.
    /// </summary>
    private const int FirstId = 1000, Ladder = 6001;

    /// <summary>
    /// The index restarts at 0 for each idol, as the ids need.
    /// </summary>
    public IEnumerable<KvMasterData> All() => Roster.Idols.SelectMany(idol => RoadOf(idol).SelectMany((step, i) => RowsOf(idol, step, i)));

    /// <summary>Saves count the steps that are done, so new ones come last.</summary>
    private static Step[] RoadOf(Idol idol) =>
    [
        new(WayDeed.Scout, 1, ("Card", WayCards.IdOf(idol.Id, Rarity.R), 1)),
        new(WayDeed.Live, 1, [.. SongOf(idol), ("Item", 4001, 2)]),
        new(WayDeed.Work, 1, Stones(20), ("Item", 10000 + 100 * (idol.Id % 3), 5)),
        new(WayDeed.Trust, 3, ("Item", 4002, 2)),
        new(WayDeed.Live, 8, ("Item", Ladder, 1)),
        new(WayDeed.Work, 5, Stones(30), ("Item", 10001 + 100 * (idol.Id % 3), 3)),
        new(WayDeed.Live, 20, ("Character::LiveCostume", IdolRows.StageDress(idol), 1)),
        new(WayDeed.Trust, 7, ("Item", 3001, 1), ("Item", 4003, 1)),
        new(WayDeed.Live, 50, ("Item", Ladder, 1)),
    ];

    /// <summary>She who sings the encore in the middle teaches it to whoever has not earned it yet.</summary>
    private static IEnumerable<(string, int, int)> SongOf(Idol idol) =>
        idol == Roster.Song(SongReleases.Encore).Singers.First() ? [("Song", SongReleases.Encore, 1)] : [];

    /// <summary>
    /// Takes the count alone, since the type and id are the same wherever a step gives free stones.
    /// </summary>
    private static (string, int, int) Stones(int count) => ("Point", (int)KvDef.ePOINT_TYPE.STONE_FREE, count);

    /// <summary>
    /// The mission and its rewards are joined by rewardSetId, which is the mission's own id.
    /// </summary>
    private static IEnumerable<KvMasterData> RowsOf(Idol idol, Step step, int index)
    {
        // Each idol has ten ids: the fourth step of idol 7 is 1000 + 70 + 3 = 1073. An eleventh
        // step would take the first id of the next idol.
        int id = FirstId + idol.Id * 10 + index;
        // Trust falls into the last case, so a new kind of deed needs a case of its own or is
        // announced as trust.
        var (title, screen) = step.Deed switch
        {
            WayDeed.Scout => ($"{idol.Name}をスカウトする", GASHA),
            WayDeed.Live => ($"{idol.Name}とライブを{step.Goal}回クリアする", ZORVI_LIVE_TOP),
            WayDeed.Work => ($"{idol.Name}とプロデュースを{step.Goal}回終える", PRODUCE_SELECT),
            _ => ($"{idol.Name}の信頼度をLv.{step.Goal}にする", PRODUCE_SELECT),
        };
        // A goal of trust is a level and the others are counts; the field that does not apply
        // stays 0.
        bool isLevel = step.Deed == WayDeed.Trust;
        yield return new KvMasterMission
        {
            keyId = id, label = (int)KvMasterMission.MissionLabel.ZorviWay, type = step.Deed, title = title, description = title,
            num = index + 1, groupNum = idol.UnitId, conditionCharacterId = idol.Id, conditionCount = isLevel ? 0 : step.Goal,
            conditionLevel = isLevel ? step.Goal : 0, rewardSetId = id, linkTo = HomeMaker.LinkTo(screen),
        };
        foreach (var (type, item, quantity) in step.Rewards)
            yield return new KvMasterMissionRewardItem { rewardSetId = id, itemType = type, itemId = item, level = 1, quantity = quantity };
    }

    public void Examine(Check check) => check.Row<KvMasterMission, KvMasterCharacter>(x => x.conditionCharacterId, optional: true);

    /// <summary>
    /// Goal is read as a level for Trust and as a count otherwise.
    /// </summary>
    private sealed record Step(string Deed, int Goal, params (string Type, int Id, int Quantity)[] Rewards);
}
