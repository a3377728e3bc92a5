namespace Troupe.Client;

/// <summary>The display while a screen loads.</summary>
public class KvScreenLoading : KvLoadingObject;
