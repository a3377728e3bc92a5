namespace Troupe.Client;

/// <summary>Answer to GET_POINTS: the player's balances.</summary>
public class KvResponsePoints
{
    public List<KvResponsePoint> points = [];

    public override string ToString() => string.Join("\n", points);
}

public class KvResponsePoint
{
    public int pointId; // 1 all stones, 2 money, 3 produce points, 4 free stones, 5 paid stones
    public int quantity;

    public KvResponsePoint() { }

    public KvResponsePoint(int pointId, int quantity)
    {
        this.pointId = pointId;
        this.quantity = quantity;
    }

    public override string ToString() => $"pointId: {pointId}\nquantity: {quantity}";
}
