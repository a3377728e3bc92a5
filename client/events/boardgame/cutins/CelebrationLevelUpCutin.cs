/*
 * Fills in the old and the new level and leaves the playing to the inherited Celebrate, which gets
 * this cut-in's own animation and the cheering pose.
 */
namespace Kv.CutinEffect;

/// <summary>The attendant cheers at the celebration level that her lap has brought.</summary>
public class CelebrationLevelUpCutin : ChibiLevelUpCutin
{
    [Set] private KvClipAnimation celebrationLevelUpAnimation;
    [Set] private Text celebrationLevelBefore, celebrationLevelAfter;

    public static CelebrationLevelUpCutin Create(SceneObject parent, int characterId, int level, bool max, Observable<Unit> clickSource)
    {
        var cutin = Instantiate<CelebrationLevelUpCutin>(parent, "CelebrateLevelUp");
        cutin.characterId = characterId;
        cutin.clickSource = clickSource;
        // The old level is taken to be one below: level 5 shows 4 and then 5. At the maximum only
        // the new one becomes a word.
        cutin.celebrationLevelBefore.Content = $"{level - 1}";
        cutin.celebrationLevelAfter.Content = max ? KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__MAX) : $"{level}";
        return cutin;
    }

    protected override Task Play(CancellationToken ct) => Celebrate(celebrationLevelUpAnimation, eCHIBICHARA_ANIM.BANZAI, ct);
}
