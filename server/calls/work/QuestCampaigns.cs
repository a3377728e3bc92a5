using Troupe.Client;
using Troupe.World;

namespace Troupe.Server;

/// <summary>What main quests cost: half on the last two days of every week.</summary>
internal sealed class QuestCampaigns
{
    private const long Length = 2 * 24 * 60 * 60;

    /// <summary>The campaign of this week, also before it has begun.</summary>
    [Serves(QUEST_COEFFICIENTS)]
    public KvResponseQuestCoefficients List(Visit visit) => new() { questCoefficients = [OfWeek(visit.Now)] };

    /// <summary>Refuses where the player counts on a campaign that is not on.</summary>
    public int CostOf(KvMasterMainQuest quest, int campaignId, long now)
    {
        var campaign = OfWeek(now);
        bool isOn = campaign.startAt <= now;
        if (campaignId != 0 && (!isOn || campaignId != campaign.id)) throw Refusal.ReloadScreen("キャンペーンは終了しました。");
        return isOn ? (int)MathF.Floor(quest.ap * campaign.apCoefficient) : quest.ap;
    }

    private static KvResponseQuestCoefficient OfWeek(long now)
    {
        var week = Calendar.Weeks.At(now);
        return new()
        {
            id = week.Number + 1, targetType = KvAPICacheQuestCoefficients.c_MAIN_ALL, apCoefficient = 0.5f,
            startAt = week.End - Length, endAt = week.End - 1,
        };
    }
}
