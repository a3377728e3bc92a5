namespace Troupe.Client;

/// <summary>A cue and the sheet that holds it; without a name it is silent.</summary>
public sealed record KvAcbCueNameData(string acbName, string cueName);
