/*
 * Turns one card of a draw response into a user card and relays calls to the row items that
 * AddBindComponent has tied to it. Light and display calls reach just the bound items that are
 * active in the tree at that moment, while the three stats are worked out from the card at its own
 * level.
 */
namespace Troupe.Client;

/// <summary>A drawn card as that copy left it, and the items of the row that show it.</summary>
public class KvScreenGashaResultIdolDataSet(KvResponseCard pCard)
{
    private readonly HashSet<KvScreenGashaResultListItem> mbrBindComponents = [];

    public KvUserCard userCard { get; } = new(pCard, null);

    public KvMasterCard masterCard => userCard.GetMasterCard();

    private IEnumerable<KvScreenGashaResultListItem> Shown => mbrBindComponents.Where(item => item.Object.ActiveInTree);

    public void AddBindComponent(KvScreenGashaResultListItem pItem) => mbrBindComponents.Add(pItem);

    public void PlayLightAnimation()
    {
        foreach (var item in Shown) item.PlayAnimation();
    }

    public void DisableAnimation()
    {
        foreach (var item in Shown) item.DisableAnimation();
    }

    /// <summary>
    /// With no bound item active this is true, so a card that is not on show counts as finished.
    /// </summary>
    public bool IsEndAnimation() => Shown.All(item => item.IsEndAnimation());

    public void SwitchDisplay()
    {
        foreach (var item in Shown) item.SwitchDisplay();
    }

    public int GetVocal() => userCard.CalculateVocal(userCard.level);

    public int GetDance() => userCard.CalculateDance(userCard.level);

    public int GetVisual() => userCard.CalculateVisual(userCard.level);
}
