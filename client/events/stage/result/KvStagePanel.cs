namespace Troupe.Client;

/// <summary>
/// A panel of an attempt's result: an idol with her line beside numbers that count one after the other. A press ends the count that runs.
/// </summary>
public abstract class KvStagePanel : Component
{
    [Set] public KvScreenAnimMaker animMaker;
    [Set] public KvButtonFast nextButton;
    [Set] public Text stageNameText, idolComment;
    [Set] public Image idolImage;

    /// <summary>Shown when all has been counted.</summary>
    [Set] public SceneObject touchObject;

    /// <summary>Of each count, in seconds.</summary>
    public float animTime = 1;

    protected KvChallengeStageDataSet stageDataSet;
    protected Observable<Unit>? alternativeClickSource;

    public Observable<Unit> InputSource => KvStage.Taps(nextButton, alternativeClickSource);

    public static async Task Slide(KvAnimPlayer pAnim, CancellationToken ct)
    {
        pAnim.ResetAll();
        pAnim.PlayAll();
        await Frames.Until(pAnim.IsEnd, ct);
    }

    /// <summary>Slides in, counts, waits to be dismissed, slides out. The host's clicks only dismiss.</summary>
    public async Task PlayAsync(CancellationToken ct)
    {
        await Slide(animMaker.GetStartAnim(), ct);
        await CountAsync(ct);
        await KvAwait.Next(InputSource, ct);
        touchObject.Active = false;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
        await Slide(animMaker.GetEndAnim(), ct);
    }

    /// <summary>The counts alone, for a host that moves the panel itself.</summary>
    public async Task CountAsync(CancellationToken ct)
    {
        await CountAll(ct);
        touchObject.Active = true;
    }

    protected abstract Task CountAll(CancellationToken ct);

    protected void Fill(KvChallengeStageDataSet dataSet, Sprite? idol, string comment, Observable<Unit>? clickSource)
    {
        stageDataSet = dataSet;
        alternativeClickSource = clickSource;
        idolComment.Content = comment;
        idolComment.Object.Parent!.Active = comment.Length > 0;
        stageNameText.Content = KvStage.NameOf(dataSet.stageType, dataSet.Result.stageData);
        KvStage.Show(idol, idolImage);
    }

    /// <summary>Steps once in each frame, until the step reports its end or the player presses.</summary>
    protected async Task Count(Func<bool> step, CancellationToken ct)
    {
        bool isPressed = false;
        using var listening = nextButton.OnClickUpAsObservable().Subscribe(_ => isPressed = true);
        while (!isPressed && !step()) await Frames.Next(ct);
    }

    /// <summary>Counts a number and leaves it at its target.</summary>
    protected async Task Count(int from, int to, Action<int> show, KvCountSound? sound, CancellationToken ct)
    {
        var value = new KvFromToValue { sFrom = from, sNow = from, sTo = to, fDuration = animTime };
        value.Reset();
        await Count(() =>
        {
            value.Progress();
            show(value.sNow);
            sound?.Tick();
            return value.IsEnd();
        }, ct);
        show(to);
    }
}
