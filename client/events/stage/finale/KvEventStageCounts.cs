namespace Troupe.Client;

/// <summary>
/// The page on which an event stage is counted: the score, then the points, each hurried by a tap and then left standing.
/// </summary>
public class KvEventStageCounts : Component
{
    [Set] public KvScreenAnimMaker animMaker;
    [Set] public Image imageEventIdol;
    [Set] public Text textIdolSerif;
    [Set] public KvButtonFast nextButton;
    [Set] public SceneObject touchEffect;
    [Set] public KvMarathonEventStageResultScoreUI scoreResultUI;
    [Set] public KvMarathonEventStageResultPointUI pointResultUI;

    public void ShowIdol(KvUserCharacter pCharacter, Sprite? pSprite)
    {
        KvStage.Show(pSprite, imageEventIdol);
        textIdolSerif.Content = KvStage.WordsOf(pCharacter.characterId, true);
        textIdolSerif.Object.Parent!.Active = textIdolSerif.Content.Length > 0;
    }

    /// <summary>Counts from the standing that the event's registry holds.</summary>
    /// <param name="waitToGoOn">Ends when a finished panel has been looked at.</param>
    public async Task PlayAsync(string pLevelName, KvResponseMarathonEventStageResult pResult, KvMasterMarathonQuest pQuest,
        Func<Task> waitToGoOn, CancellationToken ct)
    {
        var before = KvStage.Detail.user.marathon;
        scoreResultUI.Object.Active = true;
        pointResultUI.Object.Active = false;
        await Count(done => scoreResultUI.PlayScoreCountProcess(pLevelName, pResult, pQuest, before, done), scoreResultUI.SkipScoreCount);
        scoreResultUI.Object.Active = false;
        pointResultUI.Object.Active = true;
        await Count(done => pointResultUI.PlayPointCountProcess(pResult, before, done), pointResultUI.SkipCountProcess);

        async Task Count(Action<Action> count, Action skip)
        {
            using (nextButton.OnClickUpAsObservable().Subscribe(_ => skip())) await KvAwait.Done(count, ct);
            touchEffect.Active = true;
            await waitToGoOn();
            touchEffect.Active = false;
            KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
        }
    }
}
