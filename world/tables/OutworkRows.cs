using Troupe.Client;
using Troupe.World.Art;

namespace Troupe.World.Tables;

/// <summary>Jobs for cards that stay at home, and what they bring.</summary>
internal sealed class OutworkRows : IRows
{
    private const int JobsOfAPlace = 3, Places = 4, ShortJobsADay = 5;

    /// <summary>The items that stand for what a job may bring, the best first.</summary>
    private static readonly int[] Rewards = [1001, 4001, 10000];

    public IEnumerable<KvMasterData> All() =>
    [
        .. TextTable.Read("tables/outworks", f => f).SelectMany(Job),
        .. Rewards.Select(x => new KvMasterOutworkReward { imagePath = Pictures.Item(x) }),
    ];

    private static IEnumerable<KvMasterData> Job(string[] f, int i)
    {
        yield return new KvMasterOutwork
        {
            keyId = i + 1, outworkSetId = i / JobsOfAPlace + 1, no = i % JobsOfAPlace + 1, title = f[0],
            imagePath = Pictures.Outwork(i % Places + 1),
            durationMinutes = int.Parse(f[1]), acquireFansCount = int.Parse(f[2]), dailyCountLimit = i == 0 ? ShortJobsADay : 0,
            conditionElement = int.Parse(f[3]), conditionRarity = int.Parse(f[4]), conditionLevel = int.Parse(f[5]),
            conditionCount = int.Parse(f[6]), conditionText = f[7],
        };
        for (int reward = 0; reward < Rewards.Length; reward++)
            yield return new KvMasterOutworkRewardCell
            {
                outworkId = i + 1, outworkRewardId = reward + 1, priority = Rewards.Length - reward,
            };
    }

    public void Examine(Check check)
    {
        check.Row<KvMasterOutworkRewardCell, KvMasterOutwork>(x => x.outworkId);
        check.Row<KvMasterOutworkRewardCell, KvMasterOutworkReward>(x => x.outworkRewardId);
        check.Pictures<KvMasterOutwork>(x => [x.imagePath]);
        check.Pictures<KvMasterOutworkReward>(x => [x.imagePath]);
    }
}
