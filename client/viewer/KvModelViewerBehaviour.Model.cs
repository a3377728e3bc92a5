/*
 * Loads the idol's model, then her standby motion, and shows her once both are there.
 * ChangeIdolModel blanks the picture, raises a loading display and asks for the model; the
 * callback replaces the old character, aims the camera by her bones and starts the motion.
 * ShowMotion installs the clips, and its completion reveals her. Keep decides for both bundles
 * whether an arrival is still wanted.
 */
using ModelViewEngine.Controller;
using ModelViewEngine.IO;
using static Troupe.Client.KvLoadingManager;

namespace Troupe.Client;

/// <content>Loading a model and her motion. What comes after the view has closed is dropped.</content>
public partial class KvModelViewerBehaviour
{
    private const string c_HIP = "j_root/j_hip/";

    private Bundle? currentIdolAssetBundle, currentAnimationAssetBundle;
    private eLOADTYPE? shownLoading;
    private bool isInitialized;

    public void ChangeIdolModel()
    {
        modelViewManager.MainCamera.TheCamera.Enabled = renderImage.Image.Enabled = standInPlace.Active = false;
        btnChangeCostume.SetEnabled(domain.HasCostumes);
        // Closes a display left from an earlier change, as shownLoading remembers just one kind.
        EndLoading();
        ShowLoading((shownLoading = isInitialized ? eLOADTYPE.DIALOG : eLOADTYPE.SCREEN_SHORT).Value);
        KvModelViewerAssetLoader.LoadIdol(domain.GetModelAssetPath(), (bundle, idol) =>
        {
            // The old character is removed before Keep destroys the bundle she came from.
            if (!hasBeenDestroyed) modelViewManager.Characters.Clear();
            if (!Keep(ref currentIdolAssetBundle, bundle) || idol == null)
            {
                Destroy(idol);
                if (!hasBeenDestroyed) ShowStandIn();
                EndLoading();
                return;
            }
            var character = modelViewManager.AddCharacter(new CharaPack(idol, Vector3.UnitY, Vector3.Zero));
            Vector3 At(string bone)
            {
                var found = idol.Find(c_HIP + bone);
                if (found == null) Log.Warning($"the model of {domain.GetModelAssetPath()} has no bone {bone}");
                return (found ?? idol).Position;
            }

            // Feet and head bound the camera's height: with feet at 0 and head at 1.5 the base is
            // 0.75 and the range -0.75 to 0.75. A missing bone counts as the model's root.
            ResetCamera((At("j_L_upleg/j_L_knee/j_L_foot") + At("j_R_upleg/j_R_knee/j_R_foot")) / 2,
                At("j_waist/j_spine_00/j_spine_01/j_neck/j_head"));
            // No supplier exists yet, so nothing is paused; showing her later starts the new
            // motion from its beginning.
            character.SetVisibility(false);
            ChangeIdolMotion(() =>
            {
                character.SetVisibility(true);
                modelViewManager.MainCamera.TheCamera.Enabled = renderImage.Image.Enabled = isInitialized = true;
                EndLoading();
            });
        });
    }

    private void ShowStandIn()
    {
        standInPlace.Active = true;
        domain.Character.GetSpriteStanding(standIn.Expect(), false);
    }

    public void ChangeIdolMotion(Action onComplete) =>
        KvModelViewerAssetLoader.LoadAnimation(domain.GetMotionAssetPath(), (bundle, clips) => ShowMotion(bundle, clips, onComplete));

    private void ShowMotion(Bundle? bundle, Clip[] clips, Action onComplete)
    {
        // Keep comes first, so that the bundle is stored or destroyed even when no character is
        // left.
        if (!Keep(ref currentAnimationAssetBundle, bundle) || modelViewManager.Characters.Count == 0) return;
        var character = modelViewManager.Characters[0];
        character.AnimationSupplier = new LegacyAnimationSupplier(new PackedLegacyAnimation(clips));
        character.AnimationSupplier.Time = 0;
        if (character.Get<ZlClothManager>() is { } cloth)
        {
            cloth.isParallelCalculation = false;
            cloth.ForceFixClothBonePos();
        }
        onComplete();
    }

    /// <summary>A bundle takes the place of the one before it, unless it comes too late.</summary>
    private bool Keep(ref Bundle? current, Bundle? arrived)
    {
        (hasBeenDestroyed ? arrived : current)?.Destroy();
        if (!hasBeenDestroyed) current = arrived;
        return !hasBeenDestroyed;
    }

    private void EndLoading()
    {
        if (shownLoading is { } kind && I != null) HideLoading(kind);
        shownLoading = null;
    }
}
