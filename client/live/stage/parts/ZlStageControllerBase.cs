namespace Troupe.Client;

/// <summary>
/// One part of a 3D stage as the script addresses it: its colour moves by frame time, its clips follow the live's clock. Particles within
/// it keep their own colours.
/// </summary>
[FrameOrder(c_sFRAME_ORDER)]
public abstract class ZlStageControllerBase : Component, ZlStageControllerInterface
{
    /// <summary>After the clip players.</summary>
    public const int c_sFRAME_ORDER = ZethLiveManager.c_sFRAME_ORDER + 2;

    protected readonly List<Material> m_pMaterialList = [];
    protected readonly ZlTweenedValue m_ColorNow = new(Color.White);
    private List<ZlAnimation> m_pAnimations = [];

    public abstract ZlDef.eSTAGETYPE GetStageType();

    public Color GetColorNow() => m_ColorNow.Color;

    /// <param name="enableSharedMaterials">Its colour then shows on everything that has the same materials.</param>
    public void InitBase(SceneObject pStageObject, bool enableSharedMaterials)
    {
        foreach (var view in pStageObject.GetAllBelow<MeshView>(true))
        {
            if (view.Get<SpaceParticles>() is not null) continue;
            if ((enableSharedMaterials ? view.Material : view.OwnMaterial) is { } material) m_pMaterialList.Add(material);
        }
        m_pAnimations = pStageObject.GetAllBelow<ClipPlayer>().ConvertAll(ZlAnimation (player) =>
        {
            var animation = player.Object.GetOrAdd<ZlAnimationLive>();
            foreach (var clip in player.Clips) animation.SetClipFlag(clip.Name, true);
            return animation;
        });
    }

    /// <summary>The clips that are active, from a time.</summary>
    public void PlayAnim(float fStartTime)
    {
        foreach (var animation in m_pAnimations) animation.Play(fStartTime);
    }

    /// <summary>Another clip, from its start.</summary>
    public void PlayAnim(string animName)
    {
        foreach (var animation in m_pAnimations) animation.SetActiveClip(animName);
        PlayAnim(0);
    }

    public void StopAnim()
    {
        foreach (var animation in m_pAnimations) animation.Stop();
    }

    public void SetAnimSpeed(float speed)
    {
        foreach (var animation in m_pAnimations) animation.SetSpeed(speed);
    }

    public void SetAnimClip(Clip pClip)
    {
        foreach (var animation in m_pAnimations)
        {
            animation.AddClip(pClip, true);
            animation.SetActiveClip(pClip.Name);
        }
    }

    public virtual void TweenColor(Color pDstColor, ZlTween tween)
    {
        m_ColorNow.Tween(pDstColor, tween);
        PushColor();
    }

    public virtual void MainUpdate()
    {
        if (m_ColorNow.Step()) PushColor();
    }

    /// <summary>Whether all its materials have shaders that are meant for its kind.</summary>
    public bool ErrorCheckShader() =>
        m_pMaterialList.TrueForAll(material => IsExpected(ShaderFile.Find(material.Shader)?.Name ?? material.Shader));

    protected virtual bool IsExpected(string pShader) =>
        pShader.Contains(ZlDef.s_SHADERTYPE_STAGE_BASE) || pShader.Contains(ZlDef.s_SHADERTYPE_STAGE_LIGHT);

    protected void PushColor()
    {
        foreach (var material in m_pMaterialList) material.Set(ZlDef.s_SHADERPARAM_COLOR, m_ColorNow.Color);
    }

    protected void Push(string pName, float fValue)
    {
        foreach (var material in m_pMaterialList) material.Set(pName, fValue);
    }

    protected override void OnFrame() => MainUpdate();

    protected override void OnDestroyed()
    {
        m_ColorNow.Color = Color.White;
        PushColor();
    }
}
