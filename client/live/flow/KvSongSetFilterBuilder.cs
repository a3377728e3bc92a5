namespace Troupe.Client;

/// <summary>The conditions chosen for the list of songs.</summary>
public class KvSongSetFilterBuilder;
