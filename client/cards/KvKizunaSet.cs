namespace Troupe.Client;

/// <summary>The bond of two idols.</summary>
public class KvKizunaSet;
