namespace Troupe.Server;

/// <summary>How often a course of a gacha was drawn.</summary>
/// <param name="Until">The first second at which it no longer counts.</param>
public sealed record DrawCount(int Gacha, int Course, int Count, long Until);
