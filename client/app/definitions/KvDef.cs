namespace Troupe.Client;

/// <summary>The shared definitions: enumerations, constants and small look-ups, by topic in partial files.</summary>
public static partial class KvDef;
