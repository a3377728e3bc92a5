/*
 * Builds one page of the gacha list from the gashaData entry at its item index. OnStarted sets the
 * dialog-only courses apart, then ShowCourses copies a button for each of the others and
 * ShowPremiumCoin picks the coin to show. UpdateHoldings runs after both, because it reads the
 * currency window's active state and the coin item that they leave behind. The Open methods hand
 * their input to a dialog or screen before they request it.
 */
namespace Troupe.Client;

/// <summary>A gacha's page: its banners at the left, over the ways to its rates, news and exchange; its courses at the right.</summary>
public partial class KvScreenGashaGashaListItem : Component, IShowsHoldings
{
    [Set] public KvScrollItem thisItem;
    [Set] public SceneObject groupLeft, groupRight, rightButtonsRoot, dialogOnlyItemScoutRoot, courseButtonParent;
    [Set] public KvButtonFast buttonIdolList, buttonDetail, buttonItemScout, buttonDialogOnlyItemScout, buttonExchange;

    /// <summary>Takes the place that a page with few courses leaves free.</summary>
    [Set] public SceneObject invitation;
    [Set] public Text premiumCoinCount;
    [Set] public Image exchangeItemImage;
    [Set] public KvScreenGashaCurrencyWindow currencyItem;
    [Set] public ColumnLayout verticalLayoutGroup;

    /// <summary>The low button, for a page that also offers the choice of an item, and the tall one.</summary>
    [Set] public List<KvScreenGashaCourseButton> buttonItemToClones = [];

    public float paddingTopDefault = 20, paddingTopExistsHeader = 37;

    /// <summary>
    /// Courses flagged isInDialogBox. They get no button of their own and are reached through the
    /// item selection.
    /// </summary>
    private List<KvResponseGashaListCourse> itemScoutCourses = [];
    /// <summary>
    /// Stays null when no course's step has a premium coin with a master entry; UpdateHoldings and
    /// OpenExchange both allow for that.
    /// </summary>
    private KvMasterItems? masterExchangeItem;

    /// <summary>Kept here by the dialog that shows the featured cards.</summary>
    public KvResponseGashaItemFeature? responseGashaItemFeature { get; set; }

    /// <summary>
    /// Looked up anew on each access, so KvScreenGasha.I must exist and the index must still lie
    /// within its data.
    /// </summary>
    public KvResponseGashaListItem Gasha => KvScreenGasha.I!.gashaData[thisItem.itemIndex];

    protected override void OnStarted()
    {
        var gasha = Gasha;
        itemScoutCourses = [.. gasha.courses.Where(course => course.isInDialogBox)];
        List<KvResponseGashaListCourse> courses = [.. gasha.courses.Where(course => !course.isInDialogBox)];
        ShowCourses(courses);
        ShowPremiumCoin(courses);
        UpdateHoldings();
        Offer(buttonDetail, !gasha.IsNullAnnouncement() || gasha.hasFeaturedItems, OpenAnnouncements);
        Offer(buttonIdolList, gasha.hasItemsIndex, OpenRates);
        Offer(buttonItemScout, itemScoutCourses.Count > 0, OpenItemSelection);
        // Needs no Offer, since ShowCourses shows or hides this button through its root.
        buttonDialogOnlyItemScout.OnClickUp(OpenItemSelection);
        CreateBanners();
        KvScreenGasha.I!.SetListItem(this, thisItem.itemIndex);
    }

    /// <summary>
    /// Refreshes numbers only; what is visible was settled in OnStarted, so this can be called
    /// again whenever quantities change.
    /// </summary>
    public void UpdateHoldings()
    {
        if (currencyItem.Object.Active) currencyItem.SetCurrencyAsGem(KvScreenGashaCurrencyWindow.DisplayType.PaidAndFree);
        premiumCoinCount.Content = $"{KvUserData.GetUserItems().GetItemQuantity(masterExchangeItem?.SearchID() ?? 0):N0}";
    }

    /// <summary>
    /// The handler is attached even to a hidden button.
    /// </summary>
    private static void Offer(KvButtonFast pButton, bool bIsOffered, Action pAction)
    {
        pButton.Object.Active = bIsOffered;
        pButton.OnClickUp(pAction);
    }

    private void ShowCourses(List<KvResponseGashaListCourse> pCourses)
    {
        // Two dialog courses and no others give true, which hides the right-hand buttons. A gacha
        // with no courses at all gives false and keeps them.
        bool dialogOnly = itemScoutCourses.Count > 0 && pCourses.Count == 0;
        rightButtonsRoot.Active = !dialogOnly;
        dialogOnlyItemScoutRoot.Active = dialogOnly;
        foreach (var (i, course) in pCourses.Index())
        {
            var button = Copy(buttonItemToClones[itemScoutCourses.Count > 0 ? 0 : 1], courseButtonParent);
            button.Object.Name = "course";
            button.Object.Active = true;
            button.SetButtonData(course, i);
        }
        // Two courses leave room for the invitation and three do not; a single dialog course also
        // takes it away, whatever the count.
        invitation.Active = pCourses.Count < 3 && itemScoutCourses.Count == 0;
        bool takesStones = currencyItem.Object.Active = pCourses.Exists(course => course.IsGem(false));
        // Only W changes; the rest of the padding is carried over by the copy.
        verticalLayoutGroup.Padding = verticalLayoutGroup.Padding with { W = takesStones ? paddingTopExistsHeader : paddingTopDefault };
    }

    private void ShowPremiumCoin(List<KvResponseGashaListCourse> pCourses)
    {
        var steps = pCourses.Select(course => course.Step).Where(step => step.HasPremiumCoin()).ToList();
        // The button depends on the steps alone, so it can show although no master entry was
        // found; a tap then ends at the first check of OpenExchange.
        Offer(buttonExchange, steps.Count > 0, OpenExchange);
        // The query is lazy and stops at the first coin with a master entry, so a page whose
        // courses give different coins shows just one.
        masterExchangeItem = steps.Select(step => KvMasterItems.FindMasterItem(step.coin.itemId)).FirstOrDefault(item => item is not null);
        masterExchangeItem?.GetSpriteIconMinimum(exchangeItemImage.Expect(bNativeSize: true));
    }

    private void OpenExchange()
    {
        // A missing item, an empty link and a link that the factory cannot turn into a transition
        // all end here, before the exchange screen's return path is touched.
        if (masterExchangeItem is not { linkTo.Length: > 0 } || KvBannerLinkFactory.Create(masterExchangeItem.linkTo) is not { } link)
            return;
        // Copied now because the callback runs on the way back, when this page and its index may
        // no longer be valid.
        int id = Gasha.id;
        KvScreenExchange.SetDefaultBackScreen(KvScreenDef.eSCREENPATHTYPE.GASHA);
        KvScreenExchange.SetOnBackScreenCallback(() => KvScreenGasha.SetInputParam(id));
        link.MakeTransition();
    }

    private void OpenAnnouncements()
    {
        KvDialogIdolScoutAnnouncements.InputParam(new()
        {
            gashaId = Gasha.id, announcementId = Gasha.announcementId,
            hasFeatureItem = Gasha.hasFeaturedItems, hasAnnouncementId = !Gasha.IsNullAnnouncement(),
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ANNOUNCEMENTS_IDOL_SCOUT_DETAIL);
    }

    private void OpenRates()
    {
        KvDialogGashaAvailableIdolFast.SetInputParam(Gasha.id);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.GASHA_AVAILABLE_IDOL);
    }

    private void OpenItemSelection()
    {
        // Keeps a second tap from requesting another selection over an open dialog.
        if (KvUIManager.IsDialogExistOnScreen()) return;
        var gasha = Gasha;
        // Keeps items that some dialog course accepts, highest priority first. An item without a
        // master entry has a null priority and so comes last.
        var candidates = KvUserData.GetUserItems().SearchUsableItems().Where(item => item.IsExist() && CourseFor(item) is not null)
            .OrderByDescending(item => item.GetMasterItems()?.priority);
        KvDialogSelectableItemList.SetInputParam(new([.. candidates], result =>
        {
            var item = result.GetSelectedListItem().GetShowingItem()!;
            // Relies on the filter above, which let through only items with a course.
            var course = CourseFor(item)!;
            // The course must know which item it consumes before the confirmation receives it.
            course.RegisterConsumptionCurrencyId(item);
            KvDialogGashaConfirm.SetInputParam(gasha, course, item.name, course.GetItemTypeName(), null, item.GetQuantity());
            KvDialogGashaConfirm.OpenSuitableDialog();
        }));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.SELECTABLE_ITEM_LIST);

        // If two courses accept the same item, the one earlier in the list wins.
        KvResponseGashaListCourse? CourseFor(KvUserItem item) => itemScoutCourses.Find(course => course.HasUserItem(item));
    }
}
