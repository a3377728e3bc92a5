namespace Troupe.Client;

/// <summary>Which of the gated messages of <see cref="KvDebug"/> pass.</summary>
public enum ErrorCastType { None, Log, ErrorAndWarning, All }
