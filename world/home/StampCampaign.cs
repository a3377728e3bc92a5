using Troupe.World.Cast;

namespace Troupe.World;

/// <summary>A card of stamps with a picture of its own, which an idol hands out.</summary>
/// <param name="Key">Names its picture.</param>
/// <param name="Place">One of the places that the world draws.</param>
public sealed record StampCampaign(string Key, string Title, string Over, string Place, int HostId, int PerCard, StampGift[] Gifts)
{
    public Idol Host => Roster.Idol(HostId);

    public string Background => $"LoginBonus/{Key}.png";
}
