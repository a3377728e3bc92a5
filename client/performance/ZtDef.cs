namespace Troupe.Client;

/// <summary>The shared definitions of the light show.</summary>
public static partial class ZtDef
{
    public enum ePERFORMSTATE { EMPTY, DANCE, PERFORMANCE, OUTRO, KIZUNA }
}
