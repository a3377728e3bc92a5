namespace Troupe.Client;

/// <summary>The shared definitions of the live shows.</summary>
public static partial class ZlDef
{
    public enum eSPEC_MODE { FULL_60, FULL_30, LOW_60, LOW_30 }

    /// <summary>What an idol, or the whole show, does.</summary>
    public enum PerformanceState { Empty, Dance, Intro, Outro, Performance, Kizuna, Max }
}
