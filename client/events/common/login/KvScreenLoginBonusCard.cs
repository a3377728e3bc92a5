namespace Troupe.Client;

/// <summary>Cells in rows, of which those of the days before are stamped.</summary>
public abstract class KvScreenLoginBonusCard : Component
{
    [Set] public SceneObject bonusItemsParent, itemClone;

    private KvScreenLoginBonusItem? nextReceivedItem;

    /// <summary>Today's cell; none on the card that follows today's.</summary>
    public KvScreenLoginBonusItem? stampTargetItem { get; private set; }

    /// <summary>Lights tomorrow's cell, if it is on this card.</summary>
    public void OrderPlayNextItemLightAnimation() => nextReceivedItem?.PlayNextItemLightAnim();

    /// <param name="isNext">It shows the items after those of today's card.</param>
    protected void CreateItems(KvResponseLoginBonusStampCard card, bool isNext, int perCard, int perLine, Vector2 first, Vector2 step)
    {
        int today = isNext ? -1 : card.currentStampNumber - 1;
        perLine = Math.Max(1, perLine);
        foreach (var (i, item) in card.items.Skip(isNext ? perCard : 0).Take(perCard).Index())
        {
            var cell = KvDef.Create<KvScreenLoginBonusItem>(itemClone, bonusItemsParent)!;
            cell.Object.LocalPosition = new(first + step * new Vector2(i % perLine, i / perLine), 0);
            cell.UpdateItemUi(item, i < today);
            if (i == today) stampTargetItem = cell;
            if (i == today + 1) nextReceivedItem = cell;
        }
    }
}
