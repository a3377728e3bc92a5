namespace Troupe.Client;

/// <summary>A picture cut out as a circle, or as a shape of few corners.</summary>
public class ZrUiCircle : Graphic
{
    public float fRadius = 1;

    /// <summary>The corners on the rim.</summary>
    public int sDivide = 6;
    public Texture? pTex;

    protected override Texture? MainTexture => pTex != null ? pTex : null;

    protected override void Build(MeshBuilder mesh)
    {
        mesh.Vertex(Vector2.Zero, Color, new Vector2(0.5f));
        for (int i = 0; i < sDivide; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2 * MathF.PI / sDivide);
            mesh.Vertex(new Vector2(cos, sin) * fRadius, Color, new Vector2(1 + cos, 1 + sin) * 0.5f);
        }
        for (int i = 1; i < sDivide; i++) mesh.Triangle(0, i, i + 1);
        mesh.Triangle(0, sDivide, 1);
    }
}
