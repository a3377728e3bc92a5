namespace Kv;

/// <summary>Fades the group on its object in or out, by the same amount each frame.</summary>
public class CanvasGroupController : Component
{
    private OpacityGroup? group;
    private float alpha, alphaRatio;

    /// <param name="inoutValue">True fades in.</param>
    public void StartFade(bool inoutValue, float ratio = 0.04f)
    {
        group = Get<OpacityGroup>();
        alpha = inoutValue ? 0 : 1;
        alphaRatio = inoutValue ? ratio : -ratio;
    }

    protected override void OnFrame()
    {
        if (group is null) return;
        group.Alpha = alpha;
        alpha += alphaRatio;
        if (alpha is > 0 and < 1) return;
        group.Alpha = Math.Clamp(alpha, 0, 1);
        group = null;
    }
}
