using Troupe.World.Art;

namespace Troupe.World.Stories;

/// <summary>One line of a screenplay.</summary>
internal abstract record Beat(int Line);

/// <param name="Face">Null where she keeps the one she has.</param>
internal sealed record Speech(int Line, Speaker Speaker, Mood? Face, string Words) : Beat(Line);

/// <summary>Somebody comes on stage, or with no face leaves it.</summary>
internal sealed record Entrance(int Line, Speaker Speaker, Mood? Face) : Beat(Line);

/// <summary>"place", "music" and the like, with its one word.</summary>
internal sealed record Direction(int Line, string Kind, string Word) : Beat(Line);

internal sealed record Choice(int Line, List<(Speech Answer, List<Beat> Beats)> Branches) : Beat(Line);
