namespace Troupe.Client;

/// <summary>Holds a place in the start scene.</summary>
public class KvCheatToolLoader : Component;
