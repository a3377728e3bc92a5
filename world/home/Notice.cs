namespace Troupe.World;

/// <summary>An entry of the news that comes and goes with the calendar.</summary>
/// <param name="Key">Its address is "announcements/" and this.</param>
/// <param name="Body">Paragraphs in HTML.</param>
/// <param name="Banner">The path of its picture, if it has one.</param>
public sealed record Notice(string Key, bool IsCampaign, long StartAt, string Title, string Body, string? Banner = null);
