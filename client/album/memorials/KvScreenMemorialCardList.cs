using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The page of one category's memorials: those that the player has, and in grey those that can be released.</summary>
public class KvScreenMemorialCardList : KvScreenMemorialCardPage
{
    private static readonly KvHandover<int> s_categoryId = new();

    private List<KvMasterMemorial> categorizedMemorials = [];

    public static KvScreenMemorialCardList? I { get; private set; }

    public static void SetInputParameter(int sCategoryId) => s_categoryId.Leave(sCategoryId);

    public static int GetInputParameter() => s_categoryId.Peek();

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void Build() => CreateGrid((categorizedMemorials = Group.GetMemorials(s_categoryId.Peek())).Count);

    public void SetItem(KvScreenMemorialCardListItem pItem, int sIndex)
    {
        // An index outside the list leaves the tile as it is.
        if (categorizedMemorials.ElementAtOrDefault(sIndex) is { } memorial)
            pItem.SetData(memorial, Group.ShouldReleased(memorial), Group.IsViewedMemorial((int)memorial.keyId),
                Group.FindComposedPicture(memorial));
    }

    public void DisplayMemorial(int sIndex)
    {
        var memorial = categorizedMemorials[sIndex];
        // The player's own card wins over a custom one; with neither, the tap does nothing.
        if (Group.FindOwnCard(memorial) is { } card)
        {
            KvDialogMemorialCard.SetInputParameter(card);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.MEMORIAL_CARD);
        }
        else if (Group.FindCustomCard(memorial) is { } custom)
        {
            KvCustomMemorialDomain.Initialize(custom.id, allowEdit: false);
            KvUIManager.ReqScreen(eSCREENPATHTYPE.CUSTOM_MEMORIAL);
            Group.SetViewedMemorial((int)memorial.keyId);
        }
    }

    public void DisplayMemorialReleaseDialog(int sIndex)
    {
        if (categorizedMemorials[sIndex].FindMemorialCard() is not { } card) return;
        KvDialogReleaseMemorial.SetMemorialToRelease(card);
        KvDialogReleaseMemorial.SetMemorialReleaseSucceededCallback(OnMemorialReleaseSucceeded);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.RELEASE_MEMORIAL);
    }

    /// <summary>The list stays where it is, so that the player sees the card turn to colour.</summary>
    private void OnMemorialReleaseSucceeded(KvResponseMemorialCard pCard)
    {
        // The reply can come after the page has gone, when there are no tiles left to refresh.
        if (IsDestroyed) return;
        pCard.released = true;
        // Must precede the loop, since SetItem asks Group again whether each memorial is released.
        Group.AddOwnMemorialCards(pCard);
        foreach (var item in GetAllBelow<KvScreenMemorialCardListItem>()) SetItem(item, item.thisItem.itemIndex);
    }
}
