namespace Troupe.Client;

/// <summary>How a magnet hangs askew. It is stored on the machine under these names.</summary>
public class KvChibiCharaMagnetTransform
{
    public Vector3 localPosition;

    /// <summary>Degrees.</summary>
    public float rotate;
}
