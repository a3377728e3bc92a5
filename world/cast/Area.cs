namespace Troupe.World.Cast;

/// <summary>A part of a chapter: what happens there in which quests, and the place where it is drawn.</summary>
public sealed record Area(int Id, string Name, string Place, string Description, string[] Quests);
