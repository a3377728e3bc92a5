namespace Troupe.Client;

/// <summary>Colours the corners of a graphic in turn: each first one in the upper colour, each second one in the lower.</summary>
public class KvGradientColor : MeshEffect
{
    /// <summary>Moves both towards the upper colour, or away from it.</summary>
    public float offset;
    public Color topColor = Color.White, bottomColor = Color.Black;

    protected override void Change(MeshBuilder mesh)
    {
        for (int i = 0; i < mesh.VertexCount; i++)
            mesh.Paint(i, Color.Lerp(bottomColor, topColor, Math.Clamp((i % 2 == 0 ? 1 : 0) + offset, 0, 1)));
    }
}
