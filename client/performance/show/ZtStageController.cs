namespace Troupe.Client;

/// <summary>The picture of the stage. It keeps the height of its template.</summary>
public class ZtStageController : Component
{
    public void Init(Texture? pStageTex)
    {
        var picture = Get<Image>()!;
        picture.Sprite = KvDef.LoadSpriteFromTexture(pStageTex);
        picture.Enabled = pStageTex != null;
        AutoRescaleByTexAspect(pStageTex);
    }

    public void AutoRescaleByTexAspect(Texture? pTex)
    {
        if (pTex != null) Object.Scale = ZtDef.GetScaleByTexSize(pTex, Object.Scale.Y, true);
    }
}
