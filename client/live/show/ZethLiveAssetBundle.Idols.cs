/*
 * Builds the idols' parameters and the cuts they perform. ReadIdol copies a model, reads id,
 * skeleton and height from the bundle's name, and turns each text for outro and skill into a cut
 * through BuildPerformanceCut. It also files the idol's objects in m_pObjectsOfIdols, from which
 * BuildKizunaCut draws its actors, so the idols have to be read first. Both kinds of cut use Actor
 * and LoadSound, and hand the finished object to m_pParam.
 */
using static Troupe.Client.ZlAssetBundleDef;

namespace Troupe.Client;

/// <content>The idols, and their cuts.</content>
public partial class ZethLiveAssetBundle
{
    /// <summary>
    /// CollectTexts groups files by this many characters at the end of their names, which must be
    /// at least that long. An ending of 0002 sorts before 0010, and one that is no number sorts
    /// last. Of several files with the same ending, the last one is used.
    /// </summary>
    private const int c_sNUMBER_DIGITS = 4;

    /// <summary>The objects of each idol, by her id, from which the bond's cut takes its pair.</summary>
    private readonly Dictionary<int, object[]> m_pObjectsOfIdols = [];

    private static bool IsModel(string pName) => ZlDef.SeparateString(pName, s_pNAME_SEPARATOR) is [s_pNAME_MODEL, ..];

    /// <summary>The first, since those of her cuts come after what her own bundle holds.</summary>
    private static SceneObject? ModelOf(object[] pObjects) => pObjects.OfType<SceneObject>().FirstOrDefault(x => IsModel(x.Name));

    /// <summary>The numbered ones in the order of their numbers, then the others.</summary>
    private static IEnumerable<ZlPerformanceTxt> CollectTexts(object[] pObjects, string pKey) => pObjects.OfType<KvAssetByte>()
        .Where(text => text.filename.Contains(pKey)).GroupBy(text => text.filename[^c_sNUMBER_DIGITS..])
        .OrderBy(alike => int.TryParse(alike.Key, out int number) ? number : int.MaxValue)
        .Select(alike => ZlPerformanceTxt.Import(alike.Last().data));

    /// <summary>
    /// Null when the idol has no bundle or no model, which Read reports as a failure.
    /// </summary>
    private ZethLiveAssetOut_Chara? ReadIdol(object[]? pObjects, string pBundleName)
    {
        if (pObjects is null || CopyAnimated(ModelOf(pObjects)) is not { } model) return null;
        int id = GetCharaIdFromName(pBundleName);
        m_pObjectsOfIdols[id] = pObjects;
        return new()
        {
            pCharaTemplate = model.Object, sCharaId = id, pSkelType = GetSkeletonTypeFromName(pBundleName),
            fSkelSize = GetSkeletonSizeFromName(pBundleName), fHeightScale = GetHeightSizeFromName(pBundleName),
            pPerformOutro = Cuts(s_pNAME_TXT_OUTRO, "OUTRO"), pPerformSkill = Cuts(s_pNAME_TXT_SKILL, "PERFORM"),
        };

        // The number in brackets counts the sorted texts from 0, whatever their own numbers: the
        // first outro of idol 7 is OUTRO_ch007_[0].
        List<ZlPerformanceCut> Cuts(string key, string kind) =>
            [.. CollectTexts(pObjects, key).Select((text, n) => BuildPerformanceCut(pObjects, text, $"{kind}_ch{id:D3}_[{n}]"))];
    }

    private ZlPerformanceCut BuildPerformanceCut(object[] pObjects, ZlPerformanceTxt pText, string pName)
    {
        var param = new ZlPerformanceCutParam
        {
            bHideStage = pText.bHideStagesEtc, bHideOtherChara = pText.bHideOtherCharas, fDuration = pText.fDuration,
            fCamPers = pText.fCamPers, pCamBoneName = pText.pName_BoneCam, pFacialBoneName = pText.pName_BoneFacial,
            pCamAnim = CopyAnimated(pObjects, pText.pPath_CamTemplate), pFx2D = CopyAnimated(pObjects, pText.pPath_2dTemplate),
            pTexForBG2D = Take<Texture>(pObjects, pText.pPath_2dTexForBg), bCamOffsetEnable = pText.bCamOffsetEnable,
            sCamOffsetObjId = pText.sCamOffsetObjId, fCamOffsetHeightScale = pText.fCamOffsetHeightScale,
        };
        // The three lists belong together by position, and Zip ends with the shortest, so an
        // object needs an entry in each.
        foreach (var (name, motion, face) in pText.pPaths_ObjTemplate.Zip(pText.pPaths_ObjMotion, pText.pPaths_FacialAnimClip))
        {
            // A model that isn't found by name gives no warning, as the idol's own model takes its
            // place; other objects go through Take, which warns.
            var template = IsModel(name) ? Find<SceneObject>(pObjects, name) ?? ModelOf(pObjects) : Take<SceneObject>(pObjects, name);
            param.pActors.Add(Actor(template, Take<Clip>(pObjects, motion), Take<Clip>(pObjects, face)));
        }
        LoadSound(param, pObjects, pText.pPath_AcbFile);
        var cut = ZlPerformanceCut.Create(param, pName);
        m_pParam.Own(cut.Object);
        return cut;
    }

    private ZlKizunaCut BuildKizunaCut(object[] pObjects, ZethLiveAssetKizunaSerif pSerif, ZlKizunaTxt pText)
    {
        // The given ids are used only if there is at least one for each position: with 2 positions
        // and 1 id, the ids come from the texture's name instead.
        var ids = pSerif.pKizunaCharaIds.Count >= pText.pChara_Pos.Count ? pSerif.pKizunaCharaIds
            : [.. GetCharaIdArrayFromName(pSerif.pSerifTexture?.Name ?? "")];
        var param = new ZlKizunaCutParam
        {
            fDuration = pText.fDuration, bHideStage = pText.bHideStage, fCamPers = pText.fCamPers, pCamBoneName = pText.pCamBoneName,
            pCamAnim = CopyAnimated(pObjects, pText.pPath_CamAnim), pFx2D = CopyAnimated(pObjects, pText.pPath_Fx2D),
            pPropTemplates = pText.pPath_Props.ConvertAll(prop => CopyAnimated(pObjects, prop)),
            pTexForBG2D = Take<Texture>(pObjects, pText.pPath_TexForBG2D),
        };
        if (pSerif.pSerifTexture is { } words)
            param.pSerifAnim = new()
            {
                pTextTex = words, pAnimTemplate = CopyAnimated(pObjects, pText.pSerif.pAnimPath), pTextObjName = pText.pSerif.pSerifObjName,
                fDelay = pText.pSerif.fDelay,
            };
        for (int i = 0; i < pText.pChara_Pos.Count && i < ids.Count; i++)
        {
            // An idol whose objects were not read is left out; the others keep their places, since
            // i indexes ids, positions and keys alike.
            if (!m_pObjectsOfIdols.TryGetValue(ids[i], out object[]? own)) continue;
            string key = pText.pChara_KeyName[i];
            string faceKey = pText.pChara_KeyFacial[i];
            // The key names either one of the idol's own models, used without a further clip, or
            // else a clip of the bond's bundle, which is merged into her usual model.
            var model = own.OfType<SceneObject>().FirstOrDefault(x => x.Name.Contains(key));
            // Contains is true for an empty key, which would pick her first clip if the length
            // weren't checked.
            var face = own.OfType<Clip>().FirstOrDefault(x => faceKey.Length > 0 && x.Name.Contains(faceKey));
            var actor =
                Actor(model ?? ModelOf(own), model is null ? Take<Clip>(pObjects, key) : null, face ?? Take<Clip>(pObjects, faceKey));
            param.pActors.Add(actor with { vPos = pText.pChara_Pos[i] });
        }
        LoadSound(param, pObjects, pText.pPath_SeAcb);
        var cut = ZlKizunaCut.Create(param, "KIZUNA_" + string.Concat(ids.Select(id => $"ch{id:D3}_")));
        m_pParam.Own(cut.Object);
        return cut;
    }

    private ZlCutActor Actor(SceneObject? pTemplate, Clip? pMotion, Clip? pFace)
    {
        // The clip is merged into a copy, so the template can serve other cuts unchanged.
        var model = CopyAnimated(pTemplate);
        ZlDef.MergeModelAndClip(model, pMotion);
        return new(model, pFace, GetSkeletonSizeFromName(model?.Name ?? ""));
    }

    /// <summary>The sheet's first cue sounds as the cut begins.</summary>
    private static void LoadSound(ZlCutParam pCut, object[] pObjects, string pName)
    {
        if (Take<KvAssetByte>(pObjects, pName) is not { } file) return;
        pCut.pAudioAcb = KvAudioManager.LoadAcbData(file.filename, file.data, "");
        pCut.pAudioKeyList = [.. pCut.pAudioAcb.cueNameList.Take(1).Select(cue => new ZlAudioKey { pCueName = cue })];
    }
}
