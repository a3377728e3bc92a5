/*
 * Counts up what a cleared stage brought and walks through the rewards. Init shows the state
 * before the attempt; CountAll then runs motivation and gained points together, then the total,
 * then WalkRewards. The field totalPoint is the walk's position: the counting only displays
 * numbers, and WalkRewards moves the field forward.
 */
namespace Troupe.Client;

/// <summary>After a cleared stage: the performer's motivation, the points, and each reward that they reach on their way.</summary>
public class EventStageCompletionExp : KvStagePanel
{
    private const float MotivationTime = 0.8f;

    [Set] public SceneObject motivationGaugeParent;
    [Set] public Text acquiditionPointText, totalPointText;
    [Set] public KvScreenMarathonEventNextReward nextReward;

    private KvMotivationGauge motivationGauge;
    private int totalPoint;

    /// <summary>Raises the performer's motivation in the data set, even beyond full.</summary>
    /// <param name="clickSource">Also closes the rewards.</param>
    public void Init(KvChallengeStageDataSet dataSet, Sprite? performanceIdol, KvUserCharacter performanceCharacter,
        int performanceCardIndex, Observable<Unit>? clickSource)
    {
        Fill(dataSet, performanceIdol, dataSet.FindCharacterWord(performanceCharacter.characterId, true), clickSource);
        var motivation = dataSet.motivationList[performanceCardIndex];
        motivationGauge = KvMotivationGauge.Load(motivationGaugeParent);
        motivationGauge.Initialize();
        motivationGauge.SetUp(KvMotivationGauge.eMODE.ACQUIRE, MotivationTime);
        // The gauge is given the motivation once before the gain and once after it, so the Add
        // must stay between the two calls.
        motivationGauge.SetCurrentMotivation(motivation);
        motivation.Add(KvStage.c_ADD_MOTIVATION);
        motivationGauge.SetFeatureMotivation(motivation);

        totalPoint = Math.Max(dataSet.totalPoint, KvStage.Detail.user.marathon.totalPoint);
        ShowAcquisition(0);
        ShowTotal(totalPoint);
        nextReward.SetRewardData(dataSet.FindNextReward(totalPoint));
    }

    protected override async Task CountAll(CancellationToken ct)
    {
        var result = stageDataSet.Result;
        motivationGauge.Play();
        await Count(0, result.resultInfo.basePoint, points =>
        {
            ShowAcquisition(points);
            // The gauge is driven from the counting callback, so it advances along with the
            // points.
            motivationGauge.MainUpdate();
        }, null, ct);
        motivationGauge.Skip();
        await Count(totalPoint, result.GetTotalPoint(), ShowTotal, null, ct);
        await WalkRewards(result.resultInfo.basePoint, ct);
    }

    private async Task WalkRewards(int getPoint, CancellationToken ct)
    {
        var reached = new Queue<(string Type, int Id, int Quantity)>(ReachedRewards(stageDataSet.Result));
        // requiringPoint is treated as the distance from totalPoint to the next reward. With 250
        // points gained and distances of 100 and 200, the first reward is reached and 150 remain;
        // the second falls short at -50 and the walk ends. A gain of exactly 100 still presents
        // its reward, then stops at 0.
        for (var next = stageDataSet.FindNextReward(totalPoint); getPoint > 0 && next.requiringPoint > 0;)
        {
            using (nextButton.OnClickUpAsObservable().Subscribe(_ => nextReward.SkipAnimation()))
                await KvAwait.Done(done => nextReward.DoPointGetAnimation(getPoint, done), ct);
            if ((getPoint -= next.requiringPoint) < 0) return;
            totalPoint += next.requiringPoint;
            // Rewards are matched to steps by order alone; once the queue is empty the walk goes
            // on without a window.
            if (reached.TryDequeue(out var reward))
                await KvAwait.Done(done =>
                    KvStageReward.Present(Object, reward.Type, reward.Id, reward.Quantity, alternativeClickSource, done), ct);
            nextReward.SetRewardData(next = stageDataSet.FindNextReward(totalPoint));
        }
    }

    /// <summary>
    /// The iterating rewards follow the others. Only an entry's index is used, to look up its row,
    /// and a missing row becomes an empty type with zeros, so later rewards keep their place.
    /// </summary>
    private static IEnumerable<(string, int, int)> ReachedRewards(KvChallengeStageResultData result) =>
        result.GetPointRewards().Select((_, index) => result.GetNextPointReward(index))
            .Select(row => (row?.itemType ?? "", row?.itemId ?? 0, row?.quantity ?? 0))
            .Concat(result.GetIteratingPointRewards().Select((_, index) => result.GetNextIterationPointReward(index))
                .Select(row => (row?.itemType ?? "", row?.itemId ?? 0, row?.quantity ?? 0)));

    private void ShowAcquisition(int points) =>
        acquiditionPointText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__ACQUISITION_POINT, points);

    private void ShowTotal(int points) => totalPointText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__TOTAL_POINT, points);
}
