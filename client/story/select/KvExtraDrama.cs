namespace Troupe.Client;

/// <summary>One drama of an extra story, and when it is offered.</summary>
public class KvExtraDrama
{
    public int id;
    public long startAt;
    public long endAt;

    public KvExtraDrama Copy() => (KvExtraDrama)MemberwiseClone();
}
