using static Troupe.Client.KvDef.eREWARD_TYPE;

namespace Kv.Sugoroku.Birthday;

/// <summary>Laps and points on one birthday idol's board, and the ladder of rewards that the points climb.</summary>
public sealed class SugorokuMap
{
    /// <param name="ItemType">May be a placeholder: see <see cref="KvMasterBirthdaySugorokuFlexibleItem.ConvertRewardData"/>.</param>
    /// <param name="PointRequired">The total that earns it; for a repeating reward, the points between two.</param>
    public readonly record struct Reward(KvDef.eREWARD_TYPE RewardType, int ItemId, string ItemType, int Quantity, int PointRequired)
    {
        /// <summary>Zero or less for a fixed reward that has been reached.</summary>
        public int GetRemainingPoint(int point, int iteratingStartPoint) => RewardType switch
        {
            POINT_REWARD => PointRequired - point,
            ITERATING_REWARD => PointRequired - (point - iteratingStartPoint) % PointRequired,
            _ => 0,
        };
    }

    private readonly Reward[] rewards;

    public SugorokuMap(int mapId)
    {
        MapId = mapId;
        var pattern = FindMasterMap().FindRewardPattern() ?? throw new InvalidDataException($"board {mapId} has no rewards");
        Reward[] once =
        [
            .. from step in pattern.FindPoints()
               orderby step.requiringPoint
               let first = step.FindRewards().First()
               select new Reward(POINT_REWARD, first.itemId, first.itemType, first.quantity, step.requiringPoint),
        ];
        var repeating =
            from step in pattern.FindIteratingPoints()
            where step.iteratingPoint > 0
            orderby step.iteratingPoint
            let first = step.FindRewards().First()
            select new Reward(ITERATING_REWARD, first.itemId, first.itemType, first.quantity, step.iteratingPoint);
        rewards = [.. once, .. repeating];
        IteratingRewardStartPoint = once.LastOrDefault().PointRequired;
        NextReward = rewards.First();
    }

    public int MapId { get; }

    public int LapCount { get; private set; }

    public int Point { get; private set; }

    public Reward NextReward { get; private set; }

    public int IteratingRewardStartPoint { get; }

    public string Name => FindMasterMap().title;

    /// <summary>To the next reward, as the player is told: never below 0.</summary>
    public int MissingPoints => Math.Max(0, NextReward.GetRemainingPoint(Point, IteratingRewardStartPoint));

    public KvMasterBirthdaySugorokuMap FindMasterMap() => KvMasterManager.GetMasterData<KvMasterBirthdaySugorokuMap>()[MapId];

    /// <summary>What is told of another board is ignored.</summary>
    public void Update(KvResponseBirthdaySugorokuMap response)
    {
        if (response.mapId == MapId)
        {
            LapCount = response.lapsCount;
            Point = response.point;
            NextReward = FindNextReward(response.point);
        }
    }

    /// <summary>Beyond the fixed rewards it is the ladder's last, which repeats if any does.</summary>
    public Reward FindNextReward(int point) =>
        rewards.FirstOrDefault(reward => reward.RewardType == POINT_REWARD && reward.PointRequired > point, rewards[^1]);
}
