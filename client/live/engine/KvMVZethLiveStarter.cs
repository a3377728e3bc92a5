namespace Troupe.Client;

/// <summary>Starts a music video.</summary>
public class KvMVZethLiveStarter(KvScreenZethLiveParam pInputParam) : KvZethLiveStarter(pInputParam);
