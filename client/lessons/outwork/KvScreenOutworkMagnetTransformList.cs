namespace Troupe.Client;

/// <summary>How the magnets of a slot hang, kept on this machine from one departure to the next.</summary>
public class KvScreenOutworkMagnetTransformList
{
    public KvChibiCharaMagnetTransform[] list = [];
}
