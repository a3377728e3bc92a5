/*
 * Turns the loaded objects of a live into one ZethLiveInitParam. CreateZethLiveInitParam makes a
 * reader for a single use, and Read takes it through the steps: choose the settings, compare the
 * counts, then fill in show, idols, stage and, if there is one, the bond's cut. The first fault
 * ends the reading and comes back as text. Objects are found by file name with Find or Take, and
 * the copies made on the way are handed to m_pParam through Own, where they can still be reached
 * after a fault.
 */
using static Troupe.Client.ZlAssetBundleDef;

namespace Troupe.Client;

/// <summary>
/// Makes what was taken from a live's bundles into the parameters of its show, and checks that the pieces fit. An object that is named
/// but missing is a warning, and leaves its place empty.
/// </summary>
public partial class ZethLiveAssetBundle
{
    private readonly ZethLiveInitParam m_pParam = new();

    private ZethLiveAssetBundle() { }

    /// <param name="pInitParam">Half filled after a failure, and then still to be disposed of.</param>
    public static KvErrorResult CreateZethLiveInitParam(KvZethLiveAssetInOut pAssets, ZethLiveAssetKizunaSerif? pKIZUNASerif,
        out ZethLiveInitParam pInitParam)
    {
        var reader = new ZethLiveAssetBundle();
        // Given out before the reading starts, so that the caller holds it even when a fault cuts
        // the reading short.
        pInitParam = reader.m_pParam;
        return reader.Read(pAssets, pKIZUNASerif) is { } fault
            ? KvErrorResult.Create(KvErrorCode.Failed, "[ZethLiveAssetBundle] " + fault) : KvErrorResult.SUCCESS;
    }

    /// <summary>Those whose name ends as the stage's does, else the first.</summary>
    public static ZlSettings? GetSettingsByStageSize(List<ZlSettings> pSettings, string pStageName) =>
        pSettings.Find(x => GetStageSizeFromLastSplitInName(x.name) == GetStageSizeFromLastSplitInName(pStageName))
        ?? pSettings.FirstOrDefault();

    /// <summary>A copy of the accessory for each idol; none when there is no accessory.</summary>
    public static List<SceneObject> LoadOptionalCharaAttachments(object[]? pObjects, int sCharaNum) =>
        pObjects?.OfType<SceneObject>().FirstOrDefault(x => !x.Name.Contains("fbx") && x.Name.Contains(s_pNAME_OPT_CHARA_ATTACHMENT))
            is { } accessory ? [.. Enumerable.Range(0, sCharaNum).Select(_ => CopyOf(accessory))] : [];

    /// <summary>What is wrong, or null.</summary>
    private string? Read(KvZethLiveAssetInOut pAssets, ZethLiveAssetKizunaSerif? pSerif)
    {
        if (pAssets.pObjData is not { } data) return "pTheSetting is NULL!!";
        if (GetSettingsByStageSize([.. data.OfType<ZlSettings>()], pAssets.pStageAssetName) is not { } settings)
            return "ZlSettings NOT Found inside AssetBundle!!";
        // Comes before anything is copied, and the loop below relies on it: it indexes several
        // lists by the same slot.
        if (CheckCounts(pAssets, settings) is { } mismatch) return mismatch;

        ReadShow(data, settings);
        // Places beyond the number of idols are skipped: 5 idols in settings with 10 places take
        // the first 5.
        foreach (var (slot, place) in settings.charaPackList.Take(pAssets.pObjChara.Count).Index())
        {
            var idol = ReadIdol(pAssets.pObjChara[slot], pAssets.pCharaAssetBundleNames.ElementAtOrDefault(slot) ?? "");
            // Added before the checks, so after a fault the list may end with null or with an idol
            // that lacks a motion.
            m_pParam.charas.Add(idol);
            if (idol is null || (idol.pMotion_DANCE = Find<Clip>(data, pAssets.pManualInputData.pDanceMotionNames[slot])) is null)
                return $"AnimClip for Skeleton({idol?.pSkelType ?? $"{slot}"}) is NULL!!";
            // CheckCounts lets an extra bundle that is null pass; it fails here, as Find then
            // gives null.
            if ((idol.pMotion_FACIAL = Find<Clip>(pAssets.pObjDataEx[slot], pAssets.pManualInputData.pFacialMotionNames[slot])) is null)
                return $"Chara[{slot}] Has NO Facial!!";
            m_pParam.charaPosList.Add(place.vPos);
            m_pParam.charaMotionOffset_DANCE.Add(place.fMotionFrameOffset_DANCE);
            m_pParam.charaMotionOffset_FACIAL.Add(place.fMotionFrameOffset_FACIAL);
        }
        ReadStage(pAssets.pObjStage, pAssets.pObjStageDeco, settings);

        // A live without a bundle for the bond is complete here. With one, serif and text are
        // required.
        if (pAssets.pObjKizuna is null) return null;
        if (pSerif is null) return "Kizuna Serif class must NOT be NULL!!";
        if (pAssets.pKizunaText is null) return "Kizuna Text must NOT be  NULL!!";
        // Has to follow the loop, in which ReadIdol fills m_pObjectsOfIdols; before it, the cut
        // would find no actors.
        m_pParam.charaPerformance_KIZUNA = BuildKizunaCut(pAssets.pObjKizuna, pSerif, pAssets.pKizunaText);
        return null;
    }

    /// <summary>
    /// Null when all fits. Dances, idols, extras and faces must be equal in number and not zero,
    /// while the settings may have places to spare: 5 of each pass with 10 places, 11 of each do
    /// not.
    /// </summary>
    private static string? CheckCounts(KvZethLiveAssetInOut pAssets, ZlSettings pSettings)
    {
        var faces = pAssets.pManualInputData.pFacialMotionNames;
        int dances = pAssets.pManualInputData.pDanceMotionNames.Count, idols = pAssets.pObjChara.Count, extras = pAssets.pObjDataEx.Count;
        if (dances == 0) return "pManualDanceName Count <= 0 !!";
        if (idols == 0) return "pArray_CHARA Count <= 0 !!";
        if (dances != idols) return $"ManualDanceName Num != CharaPack Num !! ({dances}/{idols})";
        if (idols != extras) return $"Chara Num != DataEx Num !! ({idols}/{extras})";
        if (faces.Count == 0) return "pManualFacialNames Count <= 0 !!";
        if (faces.Count != extras) return $"ManualFacialName Num != DataEx Num !! ({faces.Count}/{extras})";
        foreach (var (face, extra) in faces.Zip(pAssets.pObjDataEx))
            if (extra is not null && Find<Clip>(extra, face) is null) return "FacialMotion not found : " + face;
        // A deck of five leaves the second row of a large stage empty.
        return idols <= pSettings.charaPackList.Count ? null
            : $"AssetBundle CHARA Count != Setting Chara Count({idols} / {pSettings.charaPackList.Count})";
    }

    private void ReadShow(object[] pData, ZlSettings set)
    {
        var to = m_pParam;
        to.FixToFps30 = set.fixToFps30;
        to.flipCharaPos = set.flipCharaPos;
        to.floorYHeight = set.floorYHeight;
        to.cameraBoneName = set.cameraBoneName;
        to.charaFootLBoneName = set.charaFootLBoneName;
        to.charaFootRBoneName = set.charaFootRBoneName;
        to.charaFacialBoneName = set.charaFacialBoneName;
        to.motionOffsetEnable_DANCE = set.animOffset.enable_DANCE;
        to.motionOffsetEnable_FACIAL = set.animOffset.enable_FACIAL;
        to.motionOffsetType = set.animOffset.offsetType;
        // Only the script that the settings name is taken from the bundle.
        to.timelineScript = pData.OfType<ZlTimelineScript>().FirstOrDefault();
        // The script is the first of its type in the bundle; the path from the settings serves
        // only for the warning.
        if (to.timelineScript is null) Miss(set.timelineScriptPath);
        to.cameraTemplate = CopyAnimated(pData, set.cameraTemplatePath);
        // A camera whose template is missing stays in the list with null for its player, so number
        // and order remain those of the settings.
        to.viewSliceCameras =
            set.viewSliceCameras.ConvertAll(x => new ZlViewSliceCamera(x.cameraBoneName, CopyAnimated(pData, x.cameraTemplateObjPath)));
        to.backScreen_FX = Copies(pData, set.BackScreen_FXPath);
        to.backScreen_CameraAnim = CopyAnimated(pData, set.BackScreen_CamAnimPath);
        to.backScreen_LowTex = Pictures(set.BackScreen_TexPath);
        to.circlingFX_Tex = Pictures(set.circlingFX_Tex);
        to.fallingFX_Tex = Pictures(set.fallingFX_Tex);
        // Without a card the method ends here and effect_INTRO isn't set, so a step added below
        // would be skipped as well.
        if (Copy(pData, set.effect_INTRO.pTemplate2D_Path) is not { } card) return;
        card.Active = false;
        var when = set.effect_INTRO;
        to.effect_INTRO = new() { pTheEffect = card, bUseDuration = true, fStartTime = when.fStartTime, fDuration = when.fDuration };

        // A missing picture stays in the list as null, so positions still match the names.
        // Textures are passed on without a copy.
        List<Texture?> Pictures(List<string> names) => names.ConvertAll(name => Take<Texture>(pData, name));
    }

    /// <summary>
    /// Each kind is read twice, from the stage's objects and from the decoration's. Where those are
    /// null, the lists hold a null for each name, and names that aren't empty are warned of.
    /// </summary>
    private void ReadStage(object[]? pStage, object[]? pDeco, ZlSettings set)
    {
        var to = m_pParam;
        to.stageTemplate_BASE = Copies(pStage, set.stageTemplate_BASE);
        to.stageDeco_BASE = Copies(pDeco, set.stageDeco_BASE);
        to.stageTemplate_LIGHT = Copies(pStage, set.stageTemplate_LIGHT);
        to.stageDeco_LIGHT = Copies(pDeco, set.stageDeco_LIGHT);
        to.stageTemplate_UVANIM = Copies(pStage, set.stageTemplate_UVANIM);
        to.stageDeco_UVANIM = Copies(pDeco, set.stageDeco_UVANIM);
        to.stageTemplate_SCREEN = Copies(pStage, set.stageTemplate_SCREEN);
        to.stageDeco_SCREEN = Copies(pDeco, set.stageDeco_SCREEN);
        to.stageTemplate_CYALUME = Copies(pStage, set.stageTemplate_CYALUME);
        to.stageDeco_CYALUME = Copies(pDeco, set.stageDeco_CYALUME);
        to.stageTemplate_ORDERLIGHT = Copies(pStage, set.stageTemplate_ORDERLIGHT);
        to.stageDeco_ORDERLIGHT = Copies(pDeco, set.stageDeco_ORDERLIGHT);
        // A new list, so that adding or removing here doesn't reach the settings.
        to.stageHideObjects = [.. set.stageHideObjects];
    }

    // ---- finding and copying -------------------------------------------------------------------------------

    /// <summary>By the name of its file, without folder and ending.</summary>
    private static T? Find<T>(object[]? pObjects, string pName) where T : class
    {
        // Folder and ending are cut from the wanted name, but only the folder from the object's:
        // live/cam_main.prefab finds an object named cam_main, not one named cam_main.prefab. Case
        // counts, and the first match is taken.
        string wanted = Path.GetFileNameWithoutExtension(pName);
        return wanted.Length == 0 ? null : pObjects?.OfType<T>()
            .FirstOrDefault(x => Path.GetFileName((x as EngineObject)?.Name ?? (x as KvAssetByte)?.filename) == wanted);
    }

    /// <summary>As <see cref="Find{T}"/>, and warns of a name that finds nothing.</summary>
    private static T? Take<T>(object[]? pObjects, string pName) where T : class
    {
        var found = Find<T>(pObjects, pName);
        if (found is null) Miss(pName);
        return found;
    }

    private static void Miss(string pName)
    {
        // An empty name means that nothing was asked for, so nothing is missing.
        if (pName.Length > 0) Log.Warning($"the bundles of the live lack '{pName}'");
    }

    private static SceneObject CopyOf(SceneObject pTemplate)
    {
        var copy = pTemplate.Copy();
        // The name carries data: Actor reads the skeleton's size from the copy's name, so it has
        // to be the template's.
        copy.Name = pTemplate.Name;
        return copy;
    }

    private SceneObject? Copy(object[]? pObjects, string pName) =>
        Take<SceneObject>(pObjects, pName) is { } template ? m_pParam.Own(CopyOf(template)) : null;

    /// <summary>
    /// Gives one entry for each name, with null where nothing was found, so positions are kept.
    /// </summary>
    private List<SceneObject?> Copies(object[]? pObjects, List<string> pNames) => pNames.ConvertAll(name => Copy(pObjects, name));

    private ClipPlayer? CopyAnimated(object[] pObjects, string pName) => CopyAnimated(Take<SceneObject>(pObjects, pName));

    /// <summary>A model that has no player for clips gets one.</summary>
    private ClipPlayer? CopyAnimated(SceneObject? pTemplate) =>
        pTemplate is null ? null : m_pParam.Own(CopyOf(pTemplate)).GetOrAdd<ClipPlayer>();
}
