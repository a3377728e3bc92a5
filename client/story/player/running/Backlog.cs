namespace Kv;

/// <summary>A text that the story has shown.</summary>
/// <param name="text">The code by which it was found in a table; empty when it was not.</param>
/// <param name="textFormated">As it was shown.</param>
/// <param name="csvPath">The code that its line gave.</param>
public sealed record Backlog(string text = "", string textFormated = "", string voicePath = "", string csvPath = "");
