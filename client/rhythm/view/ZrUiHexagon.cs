namespace Troupe.Client;

/// <summary>A picture cut out as a hexagon.</summary>
public class ZrUiHexagon : Graphic
{
    public float fRadius = 1;
    public Texture? pTex;

    protected override Texture? MainTexture => pTex != null ? pTex : null;

    /// <summary>Shows the whole picture of a sprite, or nothing.</summary>
    public void SetSprite(Sprite? pSprite)
    {
        pTex = pSprite != null ? pSprite.Texture : null;
        Enabled = pTex != null;
        Rebuild();
    }

    protected override void Build(MeshBuilder mesh)
    {
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 3);
            mesh.Vertex(new Vector2(cos, sin) * fRadius, Color, new Vector2(1 + cos, 1 + sin) * 0.5f);
        }
        for (int i = 1; i < 5; i++) mesh.Triangle(0, i, i + 1);
    }
}
