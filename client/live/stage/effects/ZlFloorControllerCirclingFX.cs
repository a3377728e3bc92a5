/*
 * Hands the script's commands to floor effects looked up by number. AddEffect takes a resting
 * effect from the queue, or copies the template if there is none, and enters it in the dictionary;
 * RemoveEffect moves it back from the dictionary to the queue. Later commands go through For,
 * which reaches one effect or all active ones, while the Init methods look up a single number.
 * Init has to come before the first AddEffect, since it supplies the template, the textures and
 * the idols' places.
 */
namespace Troupe.Client;

/// <summary>
/// Keeps the effects that circle on the floor, by the numbers that the script gives them; -1 means all, and a number that is not in use
/// is passed over. Removed ones are used again.
/// </summary>
public class ZlFloorControllerCirclingFX : Component
{
    private const int c_sALL = -1;

    private readonly Dictionary<int, ZlFloorCirclingFXParticle> m_pActiveEffectDic = [];
    private readonly Queue<ZlFloorCirclingFXParticle> m_pCachedEffect = [];
    private ZlFloorCirclingFXParticle m_circlingFXTemplate = null!;
    private IReadOnlyList<Vector3> m_pCharaPosList = [];
    private IReadOnlyList<Texture?> m_pFxTexturelist = [];
    /// <summary>
    /// Goes up with each effect added and is not lowered on removal, so a later effect gets a
    /// higher sorting order than those before it.
    /// </summary>
    private int m_sEffectDepthCnt = 1;

    public void Init(ZlFloorCirclingFXParticle pTemplate, IReadOnlyList<Vector3> pCharaPosList, IReadOnlyList<Texture?> pTextures)
    {
        m_circlingFXTemplate = pTemplate;
        m_pCharaPosList = pCharaPosList;
        m_pFxTexturelist = pTextures;
    }

    public ZlFloorCirclingFXParticle? GetEffectByID(int sID) => m_pActiveEffectDic.GetValueOrDefault(sID);

    public bool CheckIDExist(int sID) => m_pActiveEffectDic.ContainsKey(sID);

    /// <summary>
    /// In the middle of the stage; one of the three Init… has to follow. A texture that is not there leaves the last one.
    /// </summary>
    public int AddEffect(int sID, int sTexID, float fInitRotation, Color color, float fSize, float fRotSpeed) =>
        AddEffect(sID, m_pFxTexturelist.ElementAtOrDefault(sTexID), OnFloor(0, 0), fInitRotation, color, fSize, fRotSpeed).ID;

    public ZlFloorCirclingFXParticle AddEffect(int sID, Texture? pTexture, Vector3 vPosition, float fInitRotation, Color color, float fSize,
        float fRotSpeed)
    {
        // A number in use gives up its effect first, so the old one is not left active without an
        // entry. If the queue was empty, the very same object comes straight back for the new use.
        RemoveEffect(sID);
        var effect = m_pActiveEffectDic[sID] = _GetOrCreate_NewEffect();
        effect.InitializeCommonParam(sID, pTexture, vPosition, fInitRotation, color, fSize, fRotSpeed, m_sEffectDepthCnt++);
        return effect;
    }

    /// <summary>
    /// Looks up the number itself, so -1 does not clear all here. The entry goes first, and a
    /// second call for the same number finds nothing and cannot queue the effect twice. A fade-out
    /// with discard ends here too.
    /// </summary>
    public void RemoveEffect(int sID)
    {
        if (!m_pActiveEffectDic.Remove(sID, out var effect)) return;
        effect.Removed();
        m_pCachedEffect.Enqueue(effect);
    }

    /// <summary>
    /// This and the next two take one number only; -1 is looked up like any other and does not
    /// reach all.
    /// </summary>
    public void InitCircleMove(int sID, int sParticleNum, float fCircleInitialRotation, float fCircleRotSpeed, float fCircleRange) =>
        GetEffectByID(sID)?.InitCircleMove(sParticleNum, fCircleInitialRotation, fCircleRotSpeed, fCircleRange);

    public void InitCircleSinMove(int sID, int sParticleNum, float fCircleInitialRotation, float fCircleRotSpeed, float fCircleRange,
        float fCircleRangeChangeSpeed, float fSinCircleRangeMin) => GetEffectByID(sID)?.InitCircleSinMove(
        sParticleNum, fCircleInitialRotation, fCircleRotSpeed, fCircleRange, fCircleRangeChangeSpeed, fSinCircleRangeMin);

    public void InitRandomSpawner(int sID, float fEmissionRate, float fRandomSpawnSizeX, float fRandomSpawnSizeZ,
        float fPartilceLifeTime) =>
        GetEffectByID(sID)?.InitRandomSpawner(fEmissionRate, fRandomSpawnSizeX, fRandomSpawnSizeZ, fPartilceLifeTime);

    /// <summary>
    /// The script gives only X and Z; OnFloor adds the fixed height.
    /// </summary>
    public void SetPositionByWorld(int sID, float fPosX, float fPosZ) => For(sID, effect => effect.SetPosition(OnFloor(fPosX, fPosZ)));

    /// <summary>Nothing for an idol who is not there.</summary>
    public void SetPositionByCharaOffset(int sID, int sCharaID, float fOffsetX, float fOffsetZ)
    {
        // Valid are 0 up to one less than the count of places given to Init.
        if (sCharaID < 0 || sCharaID >= m_pCharaPosList.Count) return;
        // The place is read once, at the call, and the effect does not follow the idol afterwards.
        // An idol at X 2 with an offset of 0.5 puts it at 2.5.
        SetPositionByWorld(sID, m_pCharaPosList[sCharaID].X + fOffsetX, m_pCharaPosList[sCharaID].Z + fOffsetZ);
    }

    public void FadeIn(int sID, ZlTween tween) => For(sID, effect => effect.FadeIn(tween));

    public void FadeOut(int sID, ZlTween tween, bool bOnEndDiscard) => For(sID, effect => effect.FadeOut(tween, bOnEndDiscard));

    public void TweenColor(int sID, Color pDstColor, ZlTween tween) => For(sID, effect => effect.TweenColor(pDstColor, tween));

    public void TweenSize(int sID, float fDstSize, ZlTween tween) => For(sID, effect => effect.TweenSize(fDstSize, tween));

    public void TweenRotateSpeed(int sID, float fDstSpeed, ZlTween tween) => For(sID, effect => effect.TweenRotateSpeed(fDstSpeed, tween));

    public void TweenCircleRange(int sID, float fDstRange, ZlTween tween) => For(sID, effect => effect.TweenCircleRange(fDstRange, tween));

    public void TweenCircleSpeed(int sID, float fDstSpeed, ZlTween tween) => For(sID, effect => effect.TweenCircleSpeed(fDstSpeed, tween));

    public void SetPause(int sID, bool bPause) => For(sID, effect => effect.SetPause(bPause));

    public void SetShader(int sID, bool bAdditive) => For(sID, effect => effect.SetShader(bAdditive));

    private static Vector3 OnFloor(float fX, float fZ) => new(fX, ZlDef.s_FLOORCIRCLINGFX_YHEIGHT, fZ);

    /// <summary>
    /// Spawned gives a copied or reused effect its controller and wakes it; its settings may still
    /// be those of its last use until InitializeCommonParam follows.
    /// </summary>
    private ZlFloorCirclingFXParticle _GetOrCreate_NewEffect()
    {
        if (!m_pCachedEffect.TryDequeue(out var effect)) effect = ZlFloorCirclingFXParticle.InstantiateFX(m_circlingFXTemplate, Object);
        effect.Spawned(this);
        return effect;
    }

    /// <summary>
    /// Runs the command at once on the effects active at this moment; those added later with other
    /// numbers are not touched by it.
    /// </summary>
    private void For(int sID, Action<ZlFloorCirclingFXParticle> pAct)
    {
        // Over a copy: a fade may remove its effect at once.
        if (sID == c_sALL) Array.ForEach([.. m_pActiveEffectDic.Values], pAct);
        else if (GetEffectByID(sID) is { } effect) pAct(effect);
    }
}
