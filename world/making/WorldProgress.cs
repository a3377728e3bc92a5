namespace Troupe.World;

/// <summary>How much of the world is made, 0 to 1, and the file that was finished last.</summary>
public readonly record struct WorldProgress(double Done, string File);
