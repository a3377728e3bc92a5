/*
 * Turns the table of missions into mission rows and their rewards. All sends each line through
 * Mission, which gets the client's type and the shown text from Describe and makes one reward row
 * for each thing given. Rewards are tied to a mission by a set that has the mission's id. One
 * further set serves the player's levels, to which ItemRows refers.
 */
using Troupe.Client;

namespace Troupe.World.Tables;

/// <summary>Missions with their rewards.</summary>
internal sealed class MissionRows : IRows
{
    /// <summary>The reward set of every new level of the player.</summary>
    public const int LevelReward = 9000;

    /// <summary>
    /// The levels' set lies in the same table as those of the missions, so no mission may have its
    /// id.
    /// </summary>
    public IEnumerable<KvMasterData> All() =>
    [
        .. TextTable.Read("tables/missions", f => f).SelectMany(Mission),
        Reward(LevelReward, "Item", 2001, 1),
    ];

    /// <summary>
    /// The columns are id, label, kind, count, title, screen and rewards, with "-" for no screen.
    /// The place counts from 0 and gives the order, so moving a line in the table moves the
    /// mission.
    /// </summary>
    private static IEnumerable<KvMasterData> Mission(string[] f, int place)
    {
        int id = int.Parse(f[0]), count = int.Parse(f[3]);
        var (type, description) = Describe(f[2], count);
        string[] rewards = f[6].Split(' ');
        yield return new KvMasterMission
        {
            keyId = id, label = (int)Enum.Parse<KvMasterMission.MissionLabel>(f[1]), type = type, conditionCount = count, title = f[4],
            description = description, num = place + 1, groupNum = place + 1, rewardSetId = id,
            linkTo = f[5] == "-" ? "" : HomeMaker.LinkTo(Enum.Parse<KvScreenDef.eSCREENPATHTYPE>(f[5])),
        };
        // The rewards begin with the free stones, and items follow as id and quantity: "10 2001x2"
        // gives 10 stones and two of item 2001.
        yield return Reward(id, "Point", (int)KvDef.ePOINT_TYPE.STONE_FREE, int.Parse(rewards[0]));
        foreach (string[] item in rewards.Skip(1).Select(x => x.Split('x')))
            yield return Reward(id, "Item", int.Parse(item[0]), int.Parse(item[1]));
    }

    private static KvMasterMissionRewardItem Reward(int set, string type, int item, int quantity) =>
        new() { rewardSetId = set, itemType = type, itemId = item, level = 1, quantity = quantity };

    /// <summary>
    /// The table uses the names of Deed's constants, and the row gets their values. Some texts
    /// leave out the count, though it still goes into the row. An unknown kind throws, so a
    /// misspelt one stops the build of the rows.
    /// </summary>
    private static (string Type, string Description) Describe(string kind, int count) => kind switch
    {
        nameof(Deed.Login) => (Deed.Login, $"{count}日ログインする"),
        nameof(Deed.Live) => (Deed.Live, $"ライブを{count}回クリアする"),
        nameof(Deed.FullCombo) => (Deed.FullCombo, $"ライブでFULL CHAINを{count}回とる"),
        nameof(Deed.AssignedSong) => (Deed.AssignedSong, "きょうの課題曲をクリアする"),
        nameof(Deed.Work) => (Deed.Work, $"プロデュースを{count}回終える"),
        nameof(Deed.Story) => (Deed.Story, $"ストーリーを{count}話読む"),
        nameof(Deed.Gift) => (Deed.Gift, $"アイドルに贈りものを{count}個わたす"),
        nameof(Deed.DeckEdit) => (Deed.DeckEdit, "ユニットを編成する"),
        nameof(Deed.Draw) => (Deed.Draw, "スカウトをする"),
        nameof(Deed.Trade) => (Deed.Trade, $"交換所で{count}回交換する"),
        nameof(Deed.Outwork) => (Deed.Outwork, $"おでかけを{count}回終える"),
        nameof(Deed.SpecialLesson) => (Deed.SpecialLesson, $"スペシャルレッスンを{count}回する"),
        "All" => (KvMasterMission.MissionTypeClearAllMissions, "ほかのミッションをすべてクリアする"),
        _ => throw new InvalidDataException($"No mission counts {kind}."),
    };

    /// <summary>
    /// Every mission must find its reward set, and every reward the thing it names. The levels' use
    /// of their set is checked in ItemRows.
    /// </summary>
    public void Examine(Check check)
    {
        check.Set<KvMasterMission, KvMasterMissionRewardItem>(x => x.rewardSetId, x => x.rewardSetId);
        check.Thing<KvMasterMissionRewardItem>(x => x.itemType, x => x.itemId);
    }
}
