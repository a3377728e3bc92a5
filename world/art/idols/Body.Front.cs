namespace Troupe.World.Art;

internal partial class Body
{
    private bool leavesBowsOut;

    /// <summary>The front of the trunk, for a body with volume: that brings its own bows, and the collars that stand off.</summary>
    public void DrawBareFront(bool withCollar)
    {
        leavesBowsOut = true;
        Neck();
        Bodice();
        if (withCollar) DrawCollar();
    }
}
