namespace Troupe.Engine;

/// <summary>Gets turns of the wheel over it; y goes up, away from the player.</summary>
public interface IWheelTarget
{
    void OnWheel(Vector2 notches);
}
