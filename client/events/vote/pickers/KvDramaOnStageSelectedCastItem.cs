namespace Troupe.Client;

/// <summary>One role with its idol, in a cast that is only shown.</summary>
public sealed class KvDramaOnStageSelectedCastItem : Component
{
    [Set] public Image icon;
    [Set] public Text castName;
}
