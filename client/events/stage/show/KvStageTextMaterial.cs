namespace Troupe.Client;

/// <summary>The colours in which a number of the show can stand out.</summary>
public class KvStageTextMaterial
{
    public Color color, outlineColor;

    public void ApplyTo(Text pText)
    {
        pText.Color = color;
        pText.OutlineColor = outlineColor;
    }
}
