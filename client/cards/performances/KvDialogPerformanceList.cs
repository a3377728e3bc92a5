/*
 * Fills a dialog of three tabs from a deck that the opener leaves through the static setters
 * before the dialog is created. OnCreated takes it, OnStarted builds the bond list once, and each
 * tab press goes through Switch, which either shows that list or has ShowPerformances gather the
 * cards' performances anew. Bond sets, when given, feed only the bond tab; the other two still
 * read the deck.
 */
namespace Troupe.Client;

/// <summary>What the five on stage can perform: alone, in their special numbers, and in pairs.</summary>
public class KvDialogPerformanceList : Component
{
    /// <summary>
    /// The values are indexes into buttonTabs, so their order must match that of the buttons.
    /// </summary>
    public enum eTAB_TYPE { SOLO, SPECIAL, KIZUNA }

    private const float c_KIZUNA_SCROLLLIST_HEIGHT = 508;
    private static readonly Vector3 c_KIZUNA_SCROLLLIST_POS = new(1, -59, 0);

    private static readonly KvHandover<KvUserDeck?> s_deck = new();
    private static readonly KvHandover<List<KvKizunaSet>?> s_kizunaSets = new();

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast closeBtn;
    [Set] public KvScrollList performanceScrollList;
    [Set] public SceneObject noPerformances;

    /// <summary>By <see cref="eTAB_TYPE"/>.</summary>
    [Set] public List<KvButtonFast> buttonTabs = [];

    private KvUserDeck deck;
    private List<KvKizunaSet>? kizunaSets;
    private KvKizunaList kizunaList;

    public static void SetDeckDara(KvUserDeck pDeck) => s_deck.Leave(pDeck);

    /// <summary>The bonds as a week of work has left them, in place of the deck's own.</summary>
    public static void SetKizunaSets(List<KvKizunaSet> pKizunaSets) => s_kizunaSets.Leave(pKizunaSets);

    protected override void OnCreated()
    {
        deck = s_deck.Take() ?? new();
        kizunaSets = s_kizunaSets.Take();
    }

    protected override void OnStarted()
    {
        closeBtn.OnClickUp(selfDialog.CloseDialog);
        // Sets that are null or empty fall back on the deck, so a caller may leave none.
        kizunaList = kizunaSets is { Count: > 0 } ? KvKizunaList.Instantiate(Object, kizunaSets) : KvKizunaList.Instantiate(Object, deck);
        kizunaList.Object.LocalPosition = c_KIZUNA_SCROLLLIST_POS;
        kizunaList.Object.Height = c_KIZUNA_SCROLLLIST_HEIGHT;
        foreach (var (i, tab) in buttonTabs.Index()) tab.OnClickUp(() => Switch((eTAB_TYPE)i));
        Switch(eTAB_TYPE.SOLO);
    }

    private void Switch(eTAB_TYPE tab)
    {
        foreach (var (i, button) in buttonTabs.Index()) button.SwitchToggle(i == (int)tab);
        bool showsBonds = kizunaList.Object.Active = tab == eTAB_TYPE.KIZUNA;
        // Hides both for the bonds. For the other tabs ShowPerformances then corrects
        // noPerformances by what it finds.
        performanceScrollList.Object.Active = noPerformances.Active = !showsBonds;
        if (showsBonds) kizunaList.ResetScrollPosition();
        else ShowPerformances(tab);
    }

    private void ShowPerformances(eTAB_TYPE tab)
    {
        // Takes the front slots before it drops the empty ones, so no card from a later slot moves
        // up into a gap. A card whose performance id finds nothing gets no row.
        List<KvPerformanceSet> sets =
        [
            .. from card in deck.GetCards().Take(KvUserDeck.DefaultMaxCardCount)
               where !card.IsNotSet()
               let master = card.GetMasterCard()
               let performance = KvDef.SearchPerformance(tab == eTAB_TYPE.SPECIAL ? master.spPerformanceId : master.soloPerformanceId)
               where performance is not null
               select new KvPerformanceSet(card, performance),
        ];
        noPerformances.Active = sets.Count == 0;
        performanceScrollList.Fill(sets, (KvDialogPerformanceListItem row, KvPerformanceSet set) => row.Show(set));
    }
}
