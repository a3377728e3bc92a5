namespace Troupe.Client;

/// <summary>What a deck is worth in an event.</summary>
public static class KvDeckUtility
{
    /// <summary>Each parameter of each card is raised by the card's bonus in the marathons being held, and rounded up.</summary>
    public static KvDeckParam GetDeckTotalParam(KvUserDeck pDeck)
    {
        var total = new KvDeckParam();
        foreach (var card in pDeck.GetCards().Where(card => card is { cardId: not 0 }))
        {
            float coefficient = KvDef.CalcEventSpecialEffectCoefficient(KvMasterDataUtility.GetAllMarathonSpecial(card));
            card.CalculateParam(card.level, out int vocal, out int dance, out int visual);
            total.vocalPoint += (int)MathF.Ceiling(vocal * coefficient);
            total.dancePoint += (int)MathF.Ceiling(dance * coefficient);
            total.visualPoint += (int)MathF.Ceiling(visual * coefficient);
        }
        return total;
    }
}
