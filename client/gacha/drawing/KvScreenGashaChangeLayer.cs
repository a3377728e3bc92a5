namespace Troupe.Client;

/// <summary>Lets an event of a clip lift a part of an effect over the rest.</summary>
public class KvScreenGashaChangeLayer : Component
{
    [Set] public Canvas thisCanvas;

    public int s_TargetOrder = 10;

    public void ChangeLayer() => thisCanvas.Order = s_TargetOrder;
}
