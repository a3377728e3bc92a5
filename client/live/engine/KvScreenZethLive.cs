namespace Troupe.Client;

/// <summary>The live with its 3D show.</summary>
public partial class KvScreenZethLive
{
    /// <summary>How the player wants lives to be shown.</summary>
    public enum eLIVE_OPERATION_TYPE { NORMAL_3D = 0, LIGHTWEIGHT_3D = 1, LIGHTWEIGHT_2D = 2 }
}
