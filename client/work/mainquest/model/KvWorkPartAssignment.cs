namespace Troupe.Client;

/// <summary>One worked week.</summary>
public class KvWorkPartAssignment
{
    public int weekNum; // from 1
    public int[] characterAssignedWorkTypes = []; // for each idol the place in the week's list of works
    public int selectedCharacterIndex;
}
