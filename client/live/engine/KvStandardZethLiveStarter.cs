namespace Troupe.Client;

/// <summary>Starts the live of a main quest.</summary>
public class KvStandardZethLiveStarter(KvScreenZethLiveParam pInputParam) : KvZethLiveStarter(pInputParam);
