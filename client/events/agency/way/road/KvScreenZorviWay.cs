/*
 * Runs a screen on which a looping ring of unit logos decides whose road is laid. OnCreated makes
 * the domain and starts its loading, OnStarted fills the view, and OnFrame passes an item that has
 * come to rest in the middle to SelectUnit, which stores its index in the domain and calls Refresh
 * to rebuild steps and chibis. ShowGifts and Refresh read that index from the domain, so it has to
 * be set before either runs.
 */
namespace Troupe.Client;

/// <summary>The agency way: a ring of units, and for the chosen one a road with a lane for each idol and a step for each mission.</summary>
public sealed partial class KvScreenZorviWay : Component
{
    /// <summary>A logo this near to the ring's middle is the chosen one.</summary>
    private const float c_SELECT_TOLERANCE = 10;

    [Set] public KvScreen thisScreen;
    [Set] public KvScreenZorviWayTopView view;

    private readonly List<KvScreenZorviWayTopUnitListItemView> unitListItems = [];
    private KvScreenZorviWayDomain domain = null!;

    /// <summary>The idols of the chosen unit, by lane.</summary>
    private KvMasterCharacter[] idols = [];

    /// <summary>Whether the way is open yet.</summary>
    public static bool IsReleased() =>
        KvMasterManager.GetMasterDataConst().TryGetValue(KvDef.ZorviWayReleaseTime, out var row)
        && DateTime.TryParse(row.value, KvDef.Culture, out var releaseAt) && releaseAt <= KvDef.CurrentClientDateTime();

    protected override void OnCreated()
    {
        domain = new();
        KvLoadingManager.SetLoadingProcessOnAwake(() => domain.CbLoading(KvLoadingManager.EndLoading));
    }

    /// <summary>
    /// Needs the loading to have ended: CreateUnitList looks up the idols' mission info, and the
    /// lookup throws while the domain's dictionary is still empty.
    /// </summary>
    protected override void OnStarted()
    {
        KvScreenZorviWayTopView.SetBg(domain.GetBgSprite());
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, nameof(KvScreenZorviWay)[2..],
            KvAcbManager.eBGM_CUE_ID.BGM0008_TRAININGMENU, true, 0, 0.3f);
        view.CreateHeader(KvScreenZorviWayDomain.GetTitleLocalizeCode(), CbBack);
        view.CreateGlobalMeun();
        view.SetOnClickUpHelpButton(KvScreenZorviWayDomain.OpenDiscriptionDialog);
        view.SetOnClickUpPrevButton(view.MovePrevForUnitList);
        view.SetOnClickUpNextButton(view.MoveNextForUnitList);
        CreateUnitList();
        Refresh();
    }

    protected override void OnFrame()
    {
        foreach (var item in unitListItems)
        {
            // An item still moving keeps its state, so units that merely pass the middle do not
            // have their roads built.
            if (item.IsMove()) continue;
            bool isCentred = MathF.Abs(item.GetPositionInContentSpace().Y) < c_SELECT_TOLERANCE;
            if (isCentred && !item.GetIsSelected()) SelectUnit(item);
            else if (!isCentred && item.GetIsSelected()) item.SetSelected(false);
        }
        foreach (var pair in chibiCharas) pair.Update();
    }

    protected override void OnDestroyed()
    {
        KvWait.Stop(cacheWaitToken);
        // The background goes before domain.OnDestroy unloads the sprite it shows.
        KvScreenZorviWayTopView.HideBg();
        domain.OnDestroy();
    }

    public void CreateUnitList()
    {
        foreach (var group in view.CreateUnitList(domain.GetUnitNum(), domain.GetSelectedUnitIndex()).GetCachedGroups())
            foreach (var (i, cell) in group.GetItemList().Index())
            {
                var item = cell.Get<KvScreenZorviWayTopUnitListItemView>()!;
                item.SetUnitImage(domain.GetMasterUnit(i), domain.HasScoutedUnitIdol(i));
                item.SetOnClickUp(ScrollUnitList);
                item.SetSelected(item.GetItemIndex() == domain.GetSelectedUnitIndex());
                unitListItems.Add(item);
            }
        ShowGifts();
    }

    /// <summary>On the plates of their units, and while the ring hides all of these, on the button that leads to the nearest.</summary>
    private void ShowGifts()
    {
        unitListItems.ForEach(item => item.SetGift(domain.HasRewardWaiting(item.GetItemIndex())));
        // Null, when no reward waits anywhere, becomes 0, which lights neither button, just as a
        // reward on the chosen unit does.
        view.ShowWayToGift(domain.FindWayToReward() ?? 0);
    }

    public void SelectUnit(KvScreenZorviWayTopUnitListItemView pUnitItem)
    {
        pUnitItem.SetSelected(true);
        // This unit's road already stands, as when the ring is dragged away and back, so there is
        // nothing to rebuild.
        if (pUnitItem.GetItemIndex() == domain.GetSelectedUnitIndex()) return;
        domain.SetSelecetedUnitIndex(pUnitItem.GetItemIndex());
        ShowGifts();
        KvUIAudioPlayer.PlaySe(SeCueType.UI_SLIDE_001);
        Refresh();
    }

    public void ScrollUnitList(KvScreenZorviWayTopUnitListItemView pUnitItem)
    {
        // A tap only scrolls; OnFrame selects the unit once it rests in the middle. An item at Y =
        // -120 moves the content by +120, which brings it to 0.
        if (pUnitItem.GetIsSelected() || pUnitItem.IsMove()) return;
        var from = view.GetContentLocalPosition();
        view.ScrollList(from, KvScreenZorviWayDomain.CalcScrollPosition(from, -pUnitItem.GetPositionInContentSpace() with { X = 0 }));
    }

    /// <summary>Lays the chosen unit's road and puts her idols on it.</summary>
    public void Refresh()
    {
        var unit = domain.GetMasterUnit(domain.GetSelectedUnitIndex());
        view.SetStarColor(unit.GetUnitColor());
        // GetUnitCharacters makes a new array at each call, so the callback below can tell by
        // reference whether another Refresh has run since, even one for the same unit.
        var shown = idols = domain.GetUnitCharacters(unit.keyId);
        CreateStepList(idols);
        ClearChibiCharas();
        CreateChibiCharas(idols, () =>
        {
            if (shown != idols) return;
            // Zip pairs by position, so chibiCharas has to be in the order of the idols.
            foreach (var (pair, idol) in chibiCharas.Zip(idols))
            {
                pair.SetActiveAchivementIcon(InfoOf(idol).CanReciveRewards());
                pair.DisplayName();
            }
        });
    }

    private KvScreenZorviWayCharacterInfo InfoOf(KvMasterCharacter idol) => domain.GetCharacterMissionInfo(idol.keyId);
}
