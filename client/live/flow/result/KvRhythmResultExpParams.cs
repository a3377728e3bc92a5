namespace Troupe.Client;

/// <summary>The counters of the result screens after a live.</summary>
public class KvRhythmResultExpParams
{
    public KvCountUpLvAndExp<KvMasterLevel> pProducerExpCounter;
    public KvFromToValue pProducerPointCounter;

    /// <summary>For each card of the deck.</summary>
    public List<KvCountUpLvAndExp<KvMasterCardLevel>> pIdolExpCounterList = [];
    public List<KvFromToValue> pIdolFansCounterList = [];
}
