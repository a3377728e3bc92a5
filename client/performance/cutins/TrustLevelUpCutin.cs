/*
 * Fills in the levels before and after and leaves the whole course of the play to Celebrate in the
 * base class, with its own clip and a jump for joy.
 */
namespace Kv.CutinEffect;

/// <summary>An idol's chibi jumps for joy at her new level of trust.</summary>
public class TrustLevelUpCutin : ChibiLevelUpCutin
{
    [Set] private Text before, after;
    [Set] private KvClipAnimation levelUpAnimation;

    /// <summary>
    /// For a rise by one level: 5 shows 4 and 5. The other overload takes both levels, for rises of
    /// more than one.
    /// </summary>
    public static TrustLevelUpCutin Create(SceneObject parent, int characterId, int level, Observable<Unit> clickSource) =>
        Create(parent, characterId, level - 1, level, clickSource);

    public static TrustLevelUpCutin Create(SceneObject parent, int characterId, int beforeLevel, int afterLevel,
        Observable<Unit> clickSource)
    {
        var cutin = Instantiate<TrustLevelUpCutin>(parent, nameof(TrustLevelUpCutin));
        cutin.characterId = characterId;
        cutin.clickSource = clickSource;
        cutin.before.Content = $"{beforeLevel}";
        cutin.after.Content = $"{afterLevel}";
        return cutin;
    }

    protected override Task Play(CancellationToken ct) => Celebrate(levelUpAnimation, eCHIBICHARA_ANIM.BANZAI_JUMP, ct);
}
