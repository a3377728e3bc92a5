namespace Troupe.World;

/// <summary>What the missions of the agency way count, each for one idol.</summary>
public static class WayDeed
{
    public const string Scout = "Mission::ZorviWay::Character::Scout", Live = "Mission::ZorviWay::Live::Clear",
        Work = "Mission::ZorviWay::Work::Clear", Trust = "Mission::ZorviWay::Trust::Level";
}
