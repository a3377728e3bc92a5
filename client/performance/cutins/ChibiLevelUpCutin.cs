namespace Kv.CutinEffect;

/// <summary>A cut-in in which an idol's chibi rejoices at a new level, until the player taps.</summary>
public abstract class ChibiLevelUpCutin : TemplateCutin
{
    [Set] protected SceneObject chibiCharaParent;

    /// <summary>In seconds: when she begins to rejoice, and where the clip waits for the tap.</summary>
    [Set] protected float banzaiStartTime, waitAt;

    protected int characterId;
    protected Observable<Unit> clickSource;

    protected async Task Celebrate(KvClipAnimation animation, eCHIBICHARA_ANIM joy, CancellationToken ct)
    {
        KvChibiChara chibi;
        using (CutinSteps.ShowLoading()) chibi = await CutinSteps.LoadChibi(chibiCharaParent, characterId, ct);
        Show(animation);
        await Begin(eCHIBICHARA_ANIM.IDLE2);
        await Frames.Until(() => chibi.GetCurrentAnimTime() >= banzaiStartTime, ct);
        await Begin(joy);
        await Frames.Seconds(waitAt - banzaiStartTime, ct);
        await HoldForTap(animation, waitAt, clickSource, ct);
        await HideAtEnd(animation, ct);
        Destroy(chibi.Object);

        async Task Begin(eCHIBICHARA_ANIM motion)
        {
            chibi.Stop(true);
            await Frames.Next(ct);
            chibi.Play(motion);
        }
    }
}
