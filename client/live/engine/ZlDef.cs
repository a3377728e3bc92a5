namespace Troupe.Client;

/// <summary>The shared definitions of the live shows.</summary>
public static partial class ZlDef
{
    public enum eSPEC_MODE { FULL_60, FULL_30, LOW_60, LOW_30 }

    /// <summary>What an idol, or the whole show, does.</summary>
    public enum PerformanceState { Empty, Dance, Intro, Outro, Performance, Kizuna, Max }

    /// <summary>From red, green, blue and alpha as two digits each, with or without "#"; white for any other text.</summary>
    public static Color HexStringToColor(string pText) =>
        pText.Replace("#", "") is { Length: >= 8 } digits && Color.TryParse("#" + digits[..8], out var color) ? color : Color.White;
}
