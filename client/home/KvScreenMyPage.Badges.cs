/*
 * Collects what the badges need and draws them in one go. ReqApiDelayed starts several calls under
 * one counter; their answers land in fields or in responseMyDesk, and when the counter is done
 * ShowBadges reads them all. responseMyDesk and responseMyDeskMissions must therefore be filled
 * before either method runs. UpdatePresentNewIcon and UpdateAnnouncementNewIcon can also be used
 * alone, to refresh a single badge.
 */
using static Troupe.Client.KvAPIDef;
using BadgeType = Troupe.Client.KvResponseMyDeskMissions.BadgeType;

namespace Troupe.Client;

/// <content>Badges and balloons. The screen does not wait for the calls behind them: they appear together when all are answered.</content>
public partial class KvScreenMyPage
{
    private const string c_BADGE_TEXT = "!";

    [Set] public SceneObject newAnnouncementIconParent, newPresentIconParent, clearedMissionBadgeParent, yellableBadgeParent;
    [Set] public SceneObject newZizEraBadgeParent, newGashaIcon, newMissionIcon, producingIcon;
    [Set] public Text gashaBalloonText, missionBalloonText, produceStatusBalloon;

    /// <summary>
    /// Loaded on first use and reused, so later counts only change its text.
    /// </summary>
    private KvBadge? newPresentBagde;
    /// <summary>
    /// Set from the package products' answer, then read for the menu's badge and passed on to
    /// KvScreenMenu.
    /// </summary>
    private long latestUpdateItemPurchase;
    private bool hasNewExchangeItem;

    /// <summary>Shows how many presents wait.</summary>
    public void UpdatePresentNewIcon(int count)
    {
        // Written back because ShowBadges draws the badge from this same field.
        responseMyDesk.user.presentsCount = count;
        newPresentBagde ??= KvBadge.LoadSmall(newPresentIconParent, "");
        // With a limit of 99, a count of 99 shows "99" and 100 shows "99+".
        newPresentBagde.SetText(count <= paramMaxInfoDisplayNum ? $"{count}" : $"{paramMaxInfoDisplayNum}+");
        newPresentBagde.SetActive(count > 0);
    }

    private void ReqApiDelayed()
    {
        // Each Add stands for one awaited answer. A new call has to take its Add before Seal, or
        // the badges would not wait for it.
        var answers = new KvLoadCounter(this, counter =>
        {
            if (counter.IsDone) ShowBadges();
        });
        KvPurchaseManager.FetchPurchaseProductData(true, answers.Add());
        var cluster = new KvAPICacheCluster();
        // A new item set counts as updated right now; otherwise the stored update time stands.
        cluster.AddCache(eAPITYPE.PACKAGE_PRODUCTS, answers.Add<KvResponsePackageProducts>(response =>
            latestUpdateItemPurchase =
                KvPurchaseItemPackManager.HasNewItemSet(response) ? KvDef.GetCurrentClientTime() : KvDef.GetUpdateItemPurchase()));
        cluster.AddCache(eAPITYPE.EXCHANGE,
            answers.Add<KvResponseExchange>(x => hasNewExchangeItem = KvScreenExchangeDomain.HasNewItem(x)));
        cluster.AddCache(eAPITYPE.QUEST_COEFFICIENTS,
            answers.Add<KvResponseQuestCoefficients>(KvAPICacheData.GetQuestCoefficientsCache().SetData));
        KvAPIManager.ReqAPIParallel(cluster);
        // These rewards go into the present box, which was counted before them.
        KvAPIManager.ReqAPI(eAPITYPE.MARATHON_RANKING_REWARD_COLLECT,
            answers.Add<KvResponseEventRankingRewardCollect>(x => responseMyDesk.user.presentsCount += x.rewards.Count));
        // Its answer carries nothing that is used here, yet the badges still wait for it.
        KvAPIManager.ReqAPI(eAPITYPE.BIRTHDAY_SUGOROKU_LAST_REWARD, answers.Add<KvResponseNull>());
        answers.Seal();
    }

    private void ShowBadges()
    {
        UpdateAnnouncementNewIcon(CheckIsThereNewAnnouncement());
        SetMenuNewBatch();
        // Must follow the ranking rewards' answer, which raises this count.
        UpdatePresentNewIcon(responseMyDesk.user.presentsCount);
        SetGashaNewIcon();
        SetProducingIcon();
        SetMissionIcon();
        KvScreenMenu.SetLatestUptatePurchaseItem(latestUpdateItemPurchase);
        menuButtons.SetOutworkBallon(responseMyDesk.hasFinishedOutworks);
        ShowBadge(yellableBadgeParent, responseMyDesk.yellable);
        ShowBadge(newZizEraBadgeParent, btnZizEra.Object.Active && responseMyDeskMissions.hasClearedZorviWayMissions);
        // The connecting animation stays until every awaited answer is in.
        Destroy(connectingAnimObject);
    }

    /// <summary>
    /// Loads a badge only into an empty parent, so repeated calls do not stack badges; hiding
    /// switches the parent off and keeps the badge for next time.
    /// </summary>
    private static void ShowBadge(SceneObject parent, bool isShown)
    {
        if (isShown && parent.Children.Count == 0) KvBadge.Load(parent, c_BADGE_TEXT);
        parent.Active = isShown;
    }

    /// <summary>
    /// Either reason is enough: an announcement that began after the last look at the news, or a
    /// campaign not yet seen. Without a stored time, 0 makes any later start count as new.
    /// </summary>
    private bool CheckIsThereNewAnnouncement() =>
        KvLocalDataManager.Get(KvDef.KeyAnnounceLastAccessedTime, 0L) < responseMyDesk.latestAnnouncementStartAt
        || KvDef.CheckIsUpdateCampaignAnnouncement(responseMyDesk.latestCampaignAnnouncementStartAt);

    private void UpdateAnnouncementNewIcon(bool active) => ShowBadge(newAnnouncementIconParent, active);

    /// <summary>
    /// The first argument is the sale mark; the second joins five separate reasons for the "new"
    /// mark, any one of which suffices.
    /// </summary>
    private void SetMenuNewBatch() => menuButtons.SetMenuNewBatch(KvPurchaseManager.HasSaleItem(),
        KvDef.IsExistNewIdolMemory() || KvDef.CheckIsUpdateItemPurchase(latestUpdateItemPurchase) || hasNewExchangeItem
        || KvLocalDataManager.Get(KvDef.KeyNewMedalAchieved, false, KvDef.NamespaceMypageBatchFlags)
        || KvLocalDataManager.Get(KvDef.KeyNewMemorialAchieved, false, KvDef.NamespaceMypageBatchFlags));

    private void SetGashaNewIcon()
    {
        bool hasText = !responseMyDesk.IsNullBalloonText();
        // A balloon text from the server shows the icon even after a visit; without one, the last
        // visit must be older than the latest gacha.
        newGashaIcon.Active = hasText || KvLocalDataManager.Get(KvDef.KeyGashaLastAccessedTime, 0L) < responseMyDesk.latestGashaStartAt;
        gashaBalloonText.Content = hasText ? responseMyDesk.gashaBalloonText : KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__NEW_LABEL);
    }

    private void SetMissionIcon()
    {
        // There is one type at a time, so the reward badge and the balloon never show together.
        var type = responseMyDeskMissions.DetermineBadgeType();
        ShowBadge(clearedMissionBadgeParent, type == BadgeType.ReceivableRewards);
        newMissionIcon.Active = type is BadgeType.New or BadgeType.Comeback or BadgeType.Beginner;
        missionBalloonText.Content = KvLocalizeManager.Format(type switch
        {
            BadgeType.Comeback => KvLocalizeCode.c_MISSION__COMEBACK,
            BadgeType.Beginner => KvLocalizeCode.c_MISSION__BEGINNER,
            _ => KvLocalizeCode.c_COMMON__NEW_LABEL,
        });
    }

    private void SetProducingIcon()
    {
        var coefficients = KvAPICacheData.GetQuestCoefficientsCache();
        // && binds tighter than ||: a produce in progress shows the icon even in the tutorial,
        // while an available coefficient counts only outside it.
        producingIcon.Active = isInProgress || !KvTutorialManager.IsInTutorial() && coefficients.IsCoefficientCurrentlyAvailable();
        produceStatusBalloon.Content = isInProgress
            ? KvLocalizeManager.Format(KvLocalizeCode.c_PRODUCE__NOW_PRODUCE)
            : $"{KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__STAMINA_COST)} {coefficients.GetCurrentFractionString()}";
    }
}
