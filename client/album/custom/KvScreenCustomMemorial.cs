/*
 * Ties the editor together: it loads the layout, keeps one image for each placement, and passes
 * control between four menus. Changes do not touch the images directly; they go to
 * KvCustomMemorialDomain, which calls OnLayoutChanged and OnSelectedItemChanged, and these bring
 * images, highlight, corner buttons and stills into line. Loading runs first under the loading
 * manager, then OnStarted goes on either to the main menu for editing or to a finished picture for
 * browsing.
 */
using System.Collections;
using static Troupe.Client.KvCustomMemorialDomain;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>
/// A composed memorial, to edit or only to look at, as <see cref="KvCustomMemorialDomain.Initialize"/> has said. The n-th image
/// always shows the n-th placement, so the layout's order is the order of drawing.
/// </summary>
public partial class KvScreenCustomMemorial : Component, IWheelTarget
{
    public const string c_DESCRIPTION_KEY = "Memorial::CustomCard";
    private const int TargetFrameRate = 60;
    /// <summary>
    /// Compared with an item's X in FetchStrays; an item at exactly 630 stays where it is.
    /// </summary>
    private const float c_STRAY_FROM = 630;

    private static readonly Color c_DIMMED = new(0.5f, 0.5f, 0.5f);

    /// <summary>The items and the rights notice lie within it, and are captured with it.</summary>
    [Set] public Image bgImage, copyRightImage;
    [Set] public SceneObject draggableImagesParent;
    [Set] public KvButtonFast deselectPlacedItemButton;
    [Set] public KvCustomMemorialCornerButtons cornerButtons;
    [Set] public KvCustomMemorialStills stills;
    [Set] public KvCustomMemorialMainMenu mainMenu;
    [Set] public KvCustomMemorialAddMenu addMenu;
    [Set] public KvCustomMemorialEditMenu editMenu;
    [Set] public KvCustomMemorialResultMenu resultMenu;

    private readonly List<KvCustomMemorialDraggableImage> pooledDraggableImages = [];
    private bool hasLostLayout;

    /// <summary>
    /// The domain's index can be used on the pool because image n shows placement n.
    /// </summary>
    private KvCustomMemorialDraggableImage? SelectedImage => ExistSelectedItem() ? pooledDraggableImages[GetSelectedItemIndex()] : null;

    protected override void OnCreated()
    {
        // Both handlers must be in place before the loading steps run, since the first layout
        // reaches the images only through OnLayoutChanged.
        AddLayoutChangedAction(OnLayoutChanged);
        AddSelectedItemChangedAction(OnSelectedItemChanged);
        WireMenus();
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.EVENT, Object.Name, KvAcbManager.eBGM_CUE_ID.SUGOROKU_TOP, true, 0,
            KvAlbumScreens.c_BGM_FADE);
        // The steps are advanced by hand, one MoveNext for each call from the loading manager,
        // until none is left. They may only yield null, because a nested routine or a wait would
        // not be run here.
        var steps = InitializationProcess();
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
        {
            if (!steps.MoveNext()) KvLoadingManager.EndLoading();
        }, callOnlyOnce: false);
    }

    private void WireMenus()
    {
        KvCustomMemorialMenu[] menus = [mainMenu, addMenu, editMenu, resultMenu];
        // The key goes to all menus, and only one that is open and has slid in acts on it.
        Get<KvScreen>()!.OnBackKeyPressed(() => Array.ForEach(menus, menu => menu.DoAndroidBackKeyAction()));
        deselectPlacedItemButton.OnClickUp(() =>
        {
            // A touch beside the items drops the selection and leads back to the main menu.
            // Whichever of the two menus is closed ignores its call.
            DeselectItem();
            addMenu.Close(KvCustomMemorialAddMenu.CloseReason.BackAreaClickUp);
            editMenu.Close();
        });
        // Adding and capturing have branches of their own. The remaining reason, a touch on an
        // item, opens the edit menu.
        mainMenu.OnCloseStart(reason =>
        {
            if (reason == KvCustomMemorialMainMenu.CloseReason.OpenAddMenuButtonClickUp) addMenu.Open();
            else if (reason == KvCustomMemorialMainMenu.CloseReason.CaptureButtonClickUp) StartRoutine(CaptureProcess());
            else editMenu.Open();
        });
        addMenu.OnCloseStart(reason =>
        {
            if (reason == KvCustomMemorialAddMenu.CloseReason.BackAreaClickUp) mainMenu.Open();
            else editMenu.Open();
        });
        editMenu.OnCloseStart(mainMenu.Open);
        resultMenu.OnCloseStart(() =>
        {
            ShowResult(false);
            // The capture emptied the stills to draw every item itself, so they are given the
            // images again here.
            UpdateStills(null);
            mainMenu.Open();
        });
    }

    protected override void OnStarted() => StartRoutine(Editable ? StartProcessForEdit() : StartProcessForBrowse());

    // A dialog that has loaded, such as the rules, brings the usual rate back.
    protected override void OnFrame() => Time.TargetRate = TargetFrameRate;

    protected override void OnDestroyed()
    {
        Dispose();
        DestroyScreenShot();
        // OnFrame sets this screen's rate on each frame, so the usual one has to be restored on
        // leaving.
        Time.TargetRate = KvDef.OutgameFrameRate;
    }

    // ---- beginning ---------------------------------------------------------------------------------------

    private IEnumerator InitializationProcess()
    {
        // Either request fills UserData later, and nothing below can run without it.
        if (Editable) RequestUserDataForEdit();
        else RequestUserDataForBrowse();
        while (UserData is null) yield return null;

        var loads = new KvLoadCounter(this, _ => { });
        KvSpriteManager.RequestSprite(UserData.GetBgImagePath(), loads.Add(bgImage.Expect()), Object.Name);
        if (KvCopyRightImageSynthesis.CopyRightPath is { } notice)
            KvSpriteManager.RequestSprite(notice, loads.Add(copyRightImage.Expect(true)), Object.Name);
        loads.Seal();
        // Must come before the wait below, as it creates the images and starts their sprites,
        // which that wait looks at. A backup takes precedence over the saved layout, but only in
        // edit mode.
        BeginWith(Editable && ExistBackup() ? LoadBackup() : UserData.GetSaveData());
        while (!loads.IsDone || pooledDraggableImages.Exists(image => image.IsLoadingSprite())) yield return null;
    }

    /// <summary>In the place of a damaged layout stands the next best one. Items that the game no longer has are left out.</summary>
    private void BeginWith(KvCustomMemorialLayout? layout)
    {
        // Recorded before the fallback fills the gap. A damaged backup falls back to the saved
        // layout; if that is damaged too, or was the one passed in, the default layout follows.
        hasLostLayout = layout is null;
        layout ??= UserData!.GetSaveData() ?? UserData.GetDefaultLayout();
        // OnLayoutChanged relies on every placement having master data.
        layout.itemPlacements.RemoveAll(placement => placement.MasterData is null);
        // A viewer sees the layout as it was saved.
        if (Editable) FetchStrays(layout.itemPlacements);
        SetInitialLayout(layout);
    }

    /// <summary>New items were once set one beside the other, on a line that leaves the picture, where nobody can grasp them.</summary>
    private static void FetchStrays(List<KvCustomMemorialItemPlacement> placements)
    {
        // An item at (640, -320) lies on the line, since 640 / -2 is -320, and returns to the
        // middle. One at (640, -300) was moved by hand off that line and stays, as does (600,
        // -300), which is not beyond 630.
        for (int i = 0; i < placements.Count; i++)
            if (placements[i].position is { X: > c_STRAY_FROM } place && place.Y == place.X / -2)
                placements[i] = placements[i] with { position = default };
    }

    private IEnumerator StartProcessForEdit()
    {
        // Waits only on a first visit for which a description exists; otherwise there would be no
        // dialog to end the wait.
        bool isReading = KvCheckWhetherFirstVisit.CheckIsFirstVisit(Object.Name)
            && KvDialogImageDescription.IsExsitDescription(c_DESCRIPTION_KEY, 0);
        KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(Object.Name, c_DESCRIPTION_KEY, () => isReading = false);
        while (isReading) yield return null;

        // With a backup, the notice of a lost layout waits until the question is closed, so that
        // the two dialogs do not meet.
        if (ExistBackup()) AskWhetherToResume();
        else TellOfLostLayout();
        mainMenu.Open();
    }

    private IEnumerator StartProcessForBrowse()
    {
        // Touches are blocked while the picture is made, as the live items are still on the
        // screen.
        raycastBlockDuringCaptureAnimation.Active = true;
        yield return CreateScreenShotProcess();
        ShowResult(true);
        raycastBlockDuringCaptureAnimation.Active = false;
        resultMenu.Open();
        TellOfLostLayout();
    }

    private void TellOfLostLayout()
    {
        // This also runs as a dialog's close callback, when the screen may already be gone.
        if (hasLostLayout && !IsDestroyed) KvShopWindows.Tell(c_COMMON__CONFIRM, c_CUSTOM_MEMORIAL__LAYOUT_DAMAGED);
    }

    /// <summary>The backup is on the screen already, and only its own button drops it.</summary>
    private void AskWhetherToResume()
    {
        KvDialogMessageWindow.SetCodes(c_COMMON__CONFIRM, c_CUSTOM_MEMORIAL__CONFIRM_RESUME_FROM_BACKUP);
        // Drops the backup and begins again with the saved layout. BeginWith comes before Close,
        // so the notice after closing speaks of the layout now shown.
        KvDialogCommonWindowBase.AddButton(false, c_LIVE__STOP_BTN, () =>
        {
            DeleteBackup();
            BeginWith(UserData!.GetSaveData());
            KvDialogCommonWindowBase.Close();
        });
        KvDialogCommonWindowBase.AddButton(true, c_LIVE__RESTART_BTN, KvDialogCommonWindowBase.Close);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MESSAGE_WINDOW_SM, closeCallback: TellOfLostLayout);
    }

    // ---- the items ---------------------------------------------------------------------------------------

    /// <summary>Wherever the pointer is: an item that shrinks or turns slips away from under it.</summary>
    public void OnWheel(Vector2 notches) => SelectedImage?.FollowWheel(notches);

    private void OnLayoutChanged(LayoutEventData eventData)
    {
        var placements = KvCustomMemorialDomain.Layout.itemPlacements;
        // The pool only grows. Images beyond the layout's count are switched off below and used
        // again when items are added.
        while (pooledDraggableImages.Count < placements.Count)
        {
            var made = KvCustomMemorialDraggableImage.Create(draggableImagesParent);
            // Handlers are added once, when an image is made, because images are reused for other
            // placements.
            made.AddPointerDownAction(OnDraggableImageClickDown);
            // The pointer going down has selected this item already, so the domain applies the
            // pose to the right one.
            made.AddEndDragAction(image => MoveSelectedItemPosition(image.Pose.position, image.Pose.angle, image.Pose.scale));
            pooledDraggableImages.Add(made);
        }
        foreach (var (i, image) in pooledDraggableImages.Index())
        {
            // The assignment switches the image on or off and also decides whether to go on. With
            // 3 placements, images 0 to 2 are filled and image 3 is switched off.
            if (!(image.Object.Active = i < placements.Count)) continue;
            image.Pose = placements[i];
            // Only the newly placed item pops up; for undo or a move the others just take their
            // state.
            image.LoadSpriteAsync(placements[i].MasterData!, i == eventData.newPlacedItemIndex ? image.PlayPopupAnimation : null);
        }
        UpdateStills(eventData.newPlacedItemIndex);
    }

    private void OnSelectedItemChanged(SelectEventData eventData)
    {
        var selected = SelectedImage;
        bgImage.Color = selected == null ? Color.White : c_DIMMED;
        foreach (var image in pooledDraggableImages) image.SetHighlight(image == selected);
        // Without a selection this passes null.
        cornerButtons.Surround(selected);
        UpdateStills(null);
        if (eventData.justSelected) selected!.PlayPushAnimation();
    }

    private void UpdateStills(int? newPlacedItemIndex)
    {
        var placements = KvCustomMemorialDomain.Layout.itemPlacements;
        // The range makes a new list, so the stills do not see the pool grow. The selected item
        // counts as the live one, else the one just placed, else -1 for none.
        stills.Show(pooledDraggableImages[..placements.Count], placements,
            ExistSelectedItem() ? GetSelectedItemIndex() : newPlacedItemIndex ?? -1);
    }

    private void OnDraggableImageClickDown(KvCustomMemorialDraggableImage sender)
    {
        // Selecting comes before the closing, which opens the edit menu at once. Only the open one
        // of the two menus reacts; if the edit menu is open already, neither does.
        SelectItem(pooledDraggableImages.IndexOf(sender));
        mainMenu.Close(KvCustomMemorialMainMenu.CloseReason.DraggableImageClickDown);
        addMenu.Close(KvCustomMemorialAddMenu.CloseReason.DraggableImageClickDown);
    }
}
