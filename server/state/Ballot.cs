namespace Troupe.Server;

/// <summary>One vote: for a motif, or, with idols, for its cast.</summary>
/// <param name="Motif">Its place among the production's motifs.</param>
/// <param name="Idols">By role; empty in a vote for the motif.</param>
public sealed record Ballot(int Motif, int[] Idols, int Quantity, long At);
