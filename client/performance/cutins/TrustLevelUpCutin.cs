namespace Kv.CutinEffect;

/// <summary>An idol's chibi jumps for joy at her new level of trust.</summary>
public class TrustLevelUpCutin : TemplateCutin
{
    [Set] private SceneObject chibiCharaParent;

    /// <summary>In seconds: when she begins to jump, and where the clip waits for the tap.</summary>
    [Set] private float banzaiStartTime, waitAt;
    [Set] private Text before, after;
    [Set] private KvClipAnimation levelUpAnimation;

    private int characterId;
    private Observable<Unit> clickSource;

    public static TrustLevelUpCutin Create(SceneObject parent, int characterId, int level, Observable<Unit> clickSource) =>
        Create(parent, characterId, level - 1, level, clickSource);

    public static TrustLevelUpCutin Create(SceneObject parent, int characterId, int beforeLevel, int afterLevel,
        Observable<Unit> clickSource)
    {
        var cutin = Instantiate<TrustLevelUpCutin>(parent, nameof(TrustLevelUpCutin));
        (cutin.characterId, cutin.clickSource) = (characterId, clickSource);
        (cutin.before.Content, cutin.after.Content) = ($"{beforeLevel}", $"{afterLevel}");
        return cutin;
    }

    protected override async Task Play(CancellationToken ct)
    {
        KvChibiChara chibi;
        using (CutinSteps.ShowLoading()) chibi = await CutinSteps.LoadChibi(chibiCharaParent, characterId, ct);
        var clip = Show(levelUpAnimation);
        await Begin(eCHIBICHARA_ANIM.IDLE2);
        await Frames.Until(() => chibi.GetCurrentAnimTime() >= banzaiStartTime, ct);
        await Begin(eCHIBICHARA_ANIM.BANZAI_JUMP);
        await Frames.Seconds(waitAt - banzaiStartTime, ct);
        clip.Time = waitAt;
        levelUpAnimation.objAnim.ApplyNow();
        levelUpAnimation.Pause();
        await KvAwait.Next(clickSource, ct);
        levelUpAnimation.Resume();
        await HideAtEnd(levelUpAnimation, ct);
        Destroy(chibi.Object);

        async Task Begin(eCHIBICHARA_ANIM animation)
        {
            chibi.Stop(true);
            await Frames.Next(ct);
            chibi.Play(animation);
        }
    }
}
