/*
 * Drives the colour of the materials on the meshes below one object. Initialize must run before a
 * fade or tween can show, as it fills the list that they write to. Both fades run on m_pFade and
 * the colour tweens on m_pTweenColor. All end in the same shader colour: a fade changes just its
 * alpha, a tween the whole colour, so while both run a tween's step also replaces the fade's
 * alpha.
 */
namespace Troupe.Client;

/// <summary>Particles on a stage that the script shows, hides, fades and colours by their number, on the live's clock.</summary>
public class ZlParticleControlCollectItem : Component, ITimelineControlItem
{
    public int id;

    /// <summary>It shows from the start of the live.</summary>
    public bool playOnAwake;

    private readonly ZlLiveFade m_pFade = new(), m_pTweenColor = new();
    private List<Material> particleMaterials = [];

    public int Id => id;

    public void Initialize()
    {
        // Distinct, so that a material shared by several meshes is written once a step.
        particleMaterials = [.. GetAllBelow<MeshView>(true).Select(view => view.Material).OfType<Material>().Distinct()];
        // A fade or tween that is already running keeps the object shown even without playOnAwake.
        Object.Active = playOnAwake || m_pFade.IsRunning || m_pTweenColor.IsRunning;
    }

    public void Play()
    {
        Object.Active = true;
        if (Get<SpaceParticles>() is { PlaysAutomatically: false } particles) particles.Play();
    }

    public void Stop() => Object.Active = false;

    /// <summary>A fade neither shows nor hides the object.</summary>
    public void FadeIn(float duration) => m_pFade.Start(duration, MaterialUpdate);

    /// <inheritdoc cref="FadeIn"/>
    public void FadeOut(float duration) => m_pFade.Start(duration, t => MaterialUpdate(1 - t));

    /// <summary>
    /// The start is read once, from the first material: others that differ jump to its colour at
    /// the first step.
    /// </summary>
    public void TweenColor(Color color, float duration) =>
        TweenColor(particleMaterials.FirstOrDefault()?.ColorOf(ZlDef.s_SHADERPARAM_COLOR) ?? Color.White, color, duration);

    public void TweenColor(Color startColor, Color endColor, float duration) => m_pTweenColor.Start(duration, t =>
    {
        foreach (var material in particleMaterials) material.Set(ZlDef.s_SHADERPARAM_COLOR, Color.Lerp(startColor, endColor, t));
    });

    protected override void OnCreated() => ZlTimelineControlItemList<ZlParticleControlCollectItem>.Add(this);

    protected override void OnDestroyed()
    {
        ZlTimelineControlItemList<ZlParticleControlCollectItem>.Remove(this);
        m_pFade.End();
        m_pTweenColor.End();
        MaterialUpdate(1);
    }

    private void MaterialUpdate(float alpha)
    {
        foreach (var material in particleMaterials)
            material.Set(ZlDef.s_SHADERPARAM_COLOR, material.ColorOf(ZlDef.s_SHADERPARAM_COLOR).WithAlpha(alpha));
    }
}
