namespace Troupe.Client;

/// <summary>Feeds the one material of all glow sticks: its time, its way of waving, its colours and how bright they are.</summary>
public class ZlCyalumeCollection
{
    private readonly List<ZlCyalumeClip> cyalumeClips = [];
    private readonly ZlLiveFade m_pColorBoost = new(), m_pAlphaBoost = new();
    private ZlCyalumeParameter? cyalumeParameter;
    private Material? material;
    private Color[] colors = [];

    /// <summary>A pixel for each slot; null until it is initialised.</summary>
    private Texture? colorTex;
    private float deltaTime, prevLiveTime;

    /// <summary>One with another parameter or material than the first is left out.</summary>
    public void Add(ZlCyalumeClip pClip)
    {
        if (cyalumeClips.Count == 0)
        {
            cyalumeParameter = pClip.Parameter;
            material = pClip.Material;
        }
        if (pClip.Parameter == cyalumeParameter && pClip.Material == material) cyalumeClips.Add(pClip);
    }

    /// <summary>Nothing without sticks or colours.</summary>
    public void Initialize()
    {
        if (cyalumeParameter is not { colors.Count: > 0 } || material is null) return;
        colors = [.. cyalumeParameter.colors];
        colorTex = Texture.FromPixels(colors.Length, 1, new byte[colors.Length * 4], "glow stick colours");
        colorTex.Filter = TextureFilter.Point;
        ApplyColor();
        material.Set("_ColorTex", colorTex);
        material.Set("_ColorPosOffset", 0.5f / colors.Length);
    }

    /// <param name="elapsedTime">The live's, not cut into frames.</param>
    public void UpdateMaterial(float elapsedTime)
    {
        if (colorTex is null) return;
        material!.Set("_DT", deltaTime += elapsedTime - prevLiveTime);
        prevLiveTime = elapsedTime;
    }

    /// <summary>One that is not there changes nothing.</summary>
    public void ChangeAnimation(int id, bool hasResetTime)
    {
        if (cyalumeParameter?.animationClipTextures.ElementAtOrDefault(id) is not { } animation || material is null) return;
        material.Set("_AnimPosTex", animation.animPosTexture);
        material.Set("_AnimRotTex", animation.animRotTexture);
        material.Set("_Length", animation.length);
        if (hasResetTime) deltaTime = 0;
    }

    /// <summary>It shows after <see cref="ApplyColor"/>.</summary>
    public void ChangeColor(int id, Color color)
    {
        if (id >= 0 && id < colors.Length) colors[id] = color;
    }

    /// <inheritdoc cref="ChangeColor"/>
    public void ChangeColorAll(Color color) => Array.Fill(colors, color);

    public void ApplyColor() => colorTex?.SetPixels(colors);

    public void TweenColorBoost(float startColorBoost, float colorBoost, float duration) =>
        TweenBoost(m_pColorBoost, "_ColorBoost", startColorBoost, colorBoost, duration);

    public void TweenAlphaBoost(float startAlphaBoost, float alphaBoost, float duration) =>
        TweenBoost(m_pAlphaBoost, "_AlphaBoost", startAlphaBoost, alphaBoost, duration);

    public void Release()
    {
        material?.Set("_DT", 0);
        material?.Set("_ColorTex", null);
        EngineObject.DestroyNow(colorTex);
        colorTex = null;
        m_pColorBoost.End();
        m_pAlphaBoost.End();
    }

    private void TweenBoost(ZlLiveFade pFade, string pName, float fStart, float fTarget, float fDuration)
    {
        pFade.End();
        if (fDuration <= 0) material?.Set(pName, fTarget);
        else pFade.Start(fDuration, t => material?.Set(pName, float.Lerp(fStart, fTarget, t)));
    }
}
