namespace Troupe.Client;

/// <summary>The choice of the show.</summary>
public partial class KvScreenZethLive
{
    /// <summary>How the player wants lives to be shown.</summary>
    public enum eLIVE_OPERATION_TYPE { NORMAL_3D = 0, LIGHTWEIGHT_3D = 1, LIGHTWEIGHT_2D = 2 }

    public static bool Is3dOmmitted(eLIVE_OPERATION_TYPE eType) => eType == eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D;
}
