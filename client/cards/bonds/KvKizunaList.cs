/*
 * Builds a scrolling list of bonds from a prefab, normal or small. The Instantiate overloads
 * narrow their input down to a plain list of sets, which Load passes to Initialize straight after
 * loading the template. Initialize must have run before the scroll position is reset, because it
 * assigns the scroll view that the reset uses.
 */
namespace Troupe.Client;

/// <summary>Bonds in a list that scrolls.</summary>
public class KvKizunaList : Component
{
    private const string c_pEventType = "Character::Friendship";

    [Set] public KvScrollGridFast kizunaScrollList;
    [Set] public KvButtonFast? TipsButton;
    [Set] public SceneObject scrollBar, noBonds;

    /// <summary>Those of one idol; the deck marks her partners in it.</summary>
    public static KvKizunaList Instantiate(SceneObject pParent, int sCharaId, KvUserDeck? pUserDeck) =>
        Instantiate(pParent, new KvKizunaSets(sCharaId, pUserDeck));

    /// <summary>Those among a deck.</summary>
    public static KvKizunaList Instantiate(SceneObject pParent, KvUserDeck pUserDeck) => Instantiate(pParent, new KvKizunaSets(pUserDeck));

    public static KvKizunaList Instantiate(SceneObject pParent, KvKizunaSets pSets) => Instantiate(pParent, pSets.GetKizunaSetList());

    public static KvKizunaList Instantiate(SceneObject pParent, List<KvKizunaSet> pSets) => Load("Prefab/KizunaList", pParent, pSets);

    /// <summary>The small one, of one column.</summary>
    public static KvKizunaList InstantiateS(SceneObject pParent, List<KvKizunaSet> pSets) => Load("Prefab/KizunaListS", pParent, pSets);

    private static KvKizunaList Load(string path, SceneObject parent, List<KvKizunaSet> sets)
    {
        var list = KvDef.LoadObjectTemplate<KvKizunaList>(path, parent)!;
        list.Initialize(sets);
        return list;
    }

    /// <summary>
    /// The button is optional, so a prefab may leave it out.
    /// </summary>
    protected override void OnStarted() => TipsButton?.OnClickUp(() => KvDialogImageDescription.Open(c_pEventType, 0));

    public void Initialize(List<KvKizunaSet> pSets)
    {
        var view = kizunaScrollList.Get<ScrollView>()!;
        kizunaScrollList.theScrollRect = view;
        // The count has to be known before Create lays out the items.
        kizunaScrollList.itemNumPerGroup = pSets.Count;
        noBonds.Active = pSets.Count == 0;
        kizunaScrollList.Create(0);
        // Measured only after Create, when the content has its height. Content of 900 in a view of
        // 600 scrolls and shows the bar; content of 600 fits exactly and does neither.
        view.Vertical = scrollBar.Active = view.Content!.Height > view.Object.Height;
        // Every item gets the whole list and picks its own bond by its scroll index.
        foreach (var item in view.Content.GetAllBelow<KvKizunaListItem>(true)) item.Init(pSets);
    }

    public void InitScrollViewPos() => kizunaScrollList.theScrollRect!.NormalizedPosition = Vector2.UnitY;

    public void ResetScrollPosition()
    {
        // Movement still under way would carry the list off its start again, so it is stopped
        // first.
        kizunaScrollList.theScrollRect!.Stop();
        InitScrollViewPos();
    }
}
