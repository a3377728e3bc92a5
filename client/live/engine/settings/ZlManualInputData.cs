namespace Troupe.Client;

/// <summary>Which motions the idols of a deck dance, by their places on the stage.</summary>
public class ZlManualInputData
{
    public List<string> pDanceMotionNames = [], pFacialMotionNames = [];

    /// <summary>By rising id.</summary>
    public List<ZlSpecialDanceGroup> specialDanceGroups = [];
}

/// <summary>
/// A dance of certain idols in certain places, with the commands that belong to it; enabled when the deck has them there.
/// </summary>
public record ZlSpecialDanceGroup(int Id, bool Enabled);
