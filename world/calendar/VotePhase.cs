namespace Troupe.World;

/// <summary>What a vote goes through, for its motif and then again for its cast. Each value is the day on which the phase begins.</summary>
public enum VotePhase
{
    Announced = 0,
    Voting = 1,
    MidCount = 5,
    MidResult = 6,
    LastCount = 10,
    Result = 11,
}
