namespace Troupe.Client;

/// <summary>Names one wait of <see cref="KvWait"/>.</summary>
public sealed class KvWaitToken;
