namespace Troupe.Engine;

/// <summary>Colours spread evenly over the times from 0 to 1; white without any.</summary>
public sealed class ColorRamp(params Color[] colors)
{
    public Color At(float time)
    {
        if (colors.Length < 2) return colors is [var only] ? only : Color.White;
        float place = Math.Clamp(time, 0, 1) * (colors.Length - 1);
        int at = Math.Min((int)place, colors.Length - 2);
        return Color.Lerp(colors[at], colors[at + 1], place - at);
    }
}
