/*
 * Runs the mission screen of one idol. Create hands over the domain and the callbacks, and
 * OnStarted relies on them when it fills the list and slides it in. A row's receive button starts
 * a chain: the reward request, the request for cleared missions, CbReciveReward, which writes the
 * answer into the player's data, then the rarity effects in turn, and at last MissionAchievement,
 * which swaps the list for the panel. The panel's buttons lead out through the callbacks and take
 * clearedMissionResp with them.
 */
using static Troupe.Client.KvScreenZorviWayMissionDomain;

namespace Troupe.Client;

/// <summary>An idol's missions above the road: the list, then a reward's receipt with her card's rise, and the way on.</summary>
public sealed class KvScreenZorviWayMission : Component
{
    private const string c_PREFAB_PATH = "Screen/ScreenZorviWayIdolMission";

    [Set] public KvScreenZorviWayMissionView view;

    private KvScreenZorviWayMissionDomain domain = null!;
    private Action<KvResponseClearedMissions?> cbNextStepAction = null!;
    private Action cbBack = null!;

    /// <summary>She has just stepped on: her new mission is pointed out.</summary>
    private bool isPlayPopUpMission;
    /// <summary>
    /// Null until a reward has been received. The panel's handlers read it on the click, not when
    /// they are set, so they pass on the answer that is held by then.
    /// </summary>
    private KvResponseClearedMissions? clearedMissionResp;

    /// <summary>The way to the next reward that waits on any road; null when there is none.</summary>
    public Func<Action<KvResponseClearedMissions?>?> FindNextReward { private get; set; } = () => null;

    public static KvScreenZorviWayMission Create(SceneObject pParent, KvMasterCharacter pCharacter,
        KvScreenZorviWayCharacterInfo pCharacterInfo, Action cbBack, Action<KvResponseClearedMissions?> cbNextStepAction,
        bool bIsPlayPopUpMission)
    {
        var made = KvResourceManager.LoadResource<SceneObject>(c_PREFAB_PATH)!.Copy(pParent).Get<KvScreenZorviWayMission>()!;
        made.domain = new(pCharacter, pCharacterInfo);
        made.cbBack = cbBack;
        made.cbNextStepAction = cbNextStepAction;
        made.isPlayPopUpMission = bIsPlayPopUpMission;
        return made;
    }

    public bool IsDisplayMissionList() => view.IsDisplayMissionList();

    protected override void OnStarted()
    {
        view.SetSpotLightColor(domain.GetUnitColor());
        view.CreateChibiChara(domain.GetMasterCharacter(), view.PlayChibiCharaRandomAnimation);
        var current = CreateMissionList();
        // Null unless the screen was opened with the pop-up and a challenging row was found; the
        // calls below then do nothing.
        var pointedOut = isPlayPopUpMission ? current : null;
        // While the list slides in, the row's buttons are barred and its frame is hidden, so that
        // the frame can pop up when the slide has ended.
        pointedOut?.SetActiveButtonBarrier(true);
        pointedOut?.SetActiveFrame(false);
        view.SwitchMissionList(() =>
        {
            pointedOut?.PlayPopUpFrameAnim();
            // The barrier goes back to what the lock icon says: a locked mission stays barred,
            // another one becomes usable.
            pointedOut?.SetActiveButtonBarrier(pointedOut.bIsActiveLockIcon);
        });
        view.achievementView.SetOnClickUpPresentButton(() => ReqPresentBoxDialog(view.GetEffectParent()));
        view.achievementView.SetOnClickUpNexStep(() => cbNextStepAction(clearedMissionResp));
        view.CreateHeader(domain.GetHeaderTitle(), cbBack);
    }

    /// <returns>The row of the mission that is under way.</returns>
    public KvScreenZorviWayMissionListItemView? CreateMissionList()
    {
        var rows = view.CreateMissionList(domain.GetMissionLength(), domain.GetInitialIndex()).GetScrollItems()!
            .ConvertAll(x => x.Get<KvScreenZorviWayMissionListItemView>()!);
        foreach (var row in rows) row.Init(OnItemIndexChanged, OnClickUpReciveReward, CbTransition);
        // Null when the current mission is not in the challenging state or no row shows its index,
        // in which case nothing is pointed out.
        return rows.FindLast(row =>
            row.GetItemIndex() == domain.GetInitialIndex() && domain.GetMissionInfo(row.GetItemIndex()).IsChallengingMission());
    }

    public void OnItemIndexChanged(int sIndex, KvScreenZorviWayMissionListItemView pItem)
    {
        // An index outside the list leaves the row as it was: with 5 missions, -1 and 5 both
        // return here.
        if (sIndex < 0 || sIndex >= domain.GetMissionLength()) return;
        var mission = domain.GetMissionInfo(sIndex);
        pItem.SetMissionTitle(mission.GetMasterMission().title);
        pItem.SetActiveReciveButton(mission.IsClearedMission());
        pItem.SetActiveTransitionButton(!mission.IsClearedMission());
        pItem.SetActiveGrayBarrier(mission.HasGivenRewards());
        // The barrier covers missions not yet released as well as locked ones, while the lock icon
        // below marks only the locked ones.
        pItem.SetActiveButtonBarrier(!mission.IsReleasedMission() || mission.IsLockedMission());
        pItem.SetActiveLockIcon(mission.IsLockedMission());
        pItem.SetRewardItems(mission.GetMasterMissionRewardItems());
        pItem.SetActiveSongTitle(mission.IsSongRewardMission());
        pItem.SetSongTitle(mission.GetSongTitle());
        pItem.SetArchiveProgress(mission.GetCurrentProgress(), mission.GetMaxProgress());
        pItem.SetActiveProgress(mission.IsReleasedMission());
        pItem.SetActiveFrame(mission.IsChallengingMission());
    }

    public void OnClickUpReciveReward(int sIndex)
    {
        // Taken before the domain moves on, so the panel later tells of the mission whose reward
        // was received and not of the next one.
        var mission = domain.GetMissionInfo(sIndex);
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // The back key does nothing while the requests run. KvScreenZorviWay.CbBack puts its own
        // handler back later.
        KvUIManager.GetCurrentScreen()?.OnBackKeyPressed(() => { });
        // Who gives up half-way cannot know whether her card has changed; the way through the title fetches it anew.
        KvUIManager.GetCurrentScreen()?.NeedsEveryCall = true;
        // The second request is sent only from the first one's success, so CbReciveReward gets
        // both answers together.
        RequestReciveReward(mission.GetMasterMission(), reward =>
            RequestCleardMission(cleared => CbReciveReward(reward, mission, cleared)));
    }

    public void CbReciveReward(KvResponseZorviWayReciveReward pResp, KvScreenZorviWayMissionInfo pMissionInfo,
        KvResponseClearedMissions pClearedMissionResp)
    {
        KvUIManager.GetCurrentScreen()?.NeedsEveryCall = false;
        clearedMissionResp = pClearedMissionResp;
        // Must come before MissionAchievement, which asks the then current mission whether its
        // reward has been given in order to label the next-step button.
        domain.UpdateToNextMission(pResp.nextMission);
        AddUserCharacterCostumes(pResp.user.characters);
        List<KvScreenZorviWayRarityUpParam> rises = [];
        bool isNewCard = false;
        // A card id the player lacks is a new card. A held id with the same cardId only takes over
        // the costume id. A held id with another cardId is a rise: if card 7 is held as cardId 100
        // and comes back as 101, it is added to rises and replaced.
        foreach (var card in pResp.user.cards.Select(x => new KvUserCard(x, null)))
        {
            var held = FindUserCard(card.id);
            isNewCard |= held is null;
            if (held is null) AddUserCard(card);
            else if (held.cardId == card.cardId) held.defaultCharacterLiveCostumeId = card.defaultCharacterLiveCostumeId;
            else
            {
                // The copies are made before RarityUp works on the held card, so the effect still
                // has the former state to show.
                rises.Add(new(held.Clone(), card.Clone()));
                RarityUp(held, card);
            }
        }
        UpdateDecks(pResp.user.decks);

        // The player's data is complete by now. If the screen is destroyed during the download,
        // the loading display is still hidden and only the effects and the panel are left out.
        DownloadRarityUpImage(rises, () =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            if (!IsDestroyed) TryRepeatRarityUpEffect(0, rises, () =>
            {
                view.HideRarityUpEffect();
                // GetAchievementText tests for a new card before a rise, so the flag for a new
                // card is dropped when there was a rise. One new card and one rise together give
                // the text of the rise.
                MissionAchievement(pMissionInfo.GetMasterMission(), pMissionInfo, pResp.user, rises.Count > 0,
                    isNewCard && rises.Count == 0);
            });
        });
    }

    /// <summary>
    /// Plays one rise and calls itself with the next count from the end callback. With two rises it
    /// plays 0, then 1, and at count 2 calls cbFinish; an empty list calls cbFinish at once.
    /// </summary>
    public void TryRepeatRarityUpEffect(int sPlayCount, List<KvScreenZorviWayRarityUpParam> pRarityUpParams, Action cbFinish)
    {
        if (sPlayCount >= pRarityUpParams.Count) cbFinish();
        else view.PlayRarityUpEffect(pRarityUpParams[sPlayCount], () => TryRepeatRarityUpEffect(sPlayCount + 1, pRarityUpParams, cbFinish));
    }

    public void MissionAchievement(KvMasterMission pMasterMission, KvScreenZorviWayMissionInfo pMissionInfo,
        KvResponseZorviWayRewardData pRewardData, bool bIsRarityUp, bool bIsNewCard)
    {
        var panel = view.achievementView;
        view.SetTitleType(KvDef.eSCREEN_TITLE_TYPE.TITLE_ONLY);
        panel.SetMissionTitle(pMasterMission.description);
        // Only the first reward gets a name and a thumbnail; a mission without rewards leaves both
        // untouched.
        if (pMissionInfo.GetMasterMissionRewardItems() is [var reward, ..])
        {
            panel.SetRewardItemName(KvDef.GetItemName(reward.itemId, reward.itemType, false, true), reward.quantity);
            panel.SetThumbnail(reward.itemId, reward.itemType);
        }
        panel.SetAchievementText(GetAchievementText(pRewardData, bIsRarityUp, bIsNewCard));
        panel.SetActivePresentButton(IsRewardSendToPresent(pRewardData));
        panel.SetHasNextStep(!domain.GetMissionInfo(domain.GetInitialIndex()).HasGivenRewards());
        // Whether another reward waits is settled now, when the panel is filled; a null result
        // hides the button.
        panel.SetNextReward(FindNextReward() is { } goOn ? () => goOn(clearedMissionResp) : null);
        view.SwitchMissionAchievement(() => view.PlayChibiCharaAnimation(eCHIBICHARA_ANIM.BANZAI_JUMP, ClipWrap.Once));
    }

    public void CbTransition(int sIndex)
    {
        // A null or empty link makes the tap do nothing.
        if (domain.GetMissionInfo(sIndex).GetMasterMission().linkTo is { Length: > 0 } link)
            KvBannerLinkFactory.Create(link)?.MakeTransition();
    }
}
