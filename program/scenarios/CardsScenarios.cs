/*
 * Lays out card, bond and level widgets for a picture and plays the shows and dialogs around them.
 * Scenarios for bare widgets go through OnBlank, which opens a page, hides its window and lets a
 * callback add the widgets to it. Card builds a user card from master data without adding it to
 * the player, and At makes a holder that puts a widget at a given place. The dialog scenarios
 * start a game and open their dialog directly or by tapping.
 */
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe;

/// <summary>The widgets of cards and bonds, and the shows around them.</summary>
internal static class CardsScenarios
{
    public static void FaceIcons(Driver game) => OnBlank(game, page =>
    {
        int[] cards = [97, 61, 16, 1];
        KvFaceIconText.ePATTERN[] texts = [KvFaceIconText.ePATTERN.FULL, KvFaceIconText.ePATTERN.MIDDLE, KvFaceIconText.ePATTERN.FAN];
        for (int i = 0; i < 3; i++)
        {
            // Subtracting from the enum steps to lower values of eSIZE, so the three icons differ
            // in size as well as in text and limit breaks, which run 4, 2, 0.
            var icon = KvFaceIcon.LoadFaceIcon(At(page, -530 + 240 * i, 20), KvFaceIcon.eSIZE.L - i);
            icon.SetCardData(Card(cards[i], limitBreaks: 4 - 2 * i), i == 1);
            icon.ShowText(texts[i]);
            icon.SetSelected(i == 1);
        }
        KvFaceIcon.LoadFaceIconThumbS(At(page, 200, 160)).SetCardData(Card(1));
        KvFaceIcon.LoadFaceIconThumbS(At(page, 450, 160)).SetCardData(null);
        for (int i = 0; i < cards.Length; i++) KvFaceIcon.LoadFaceIconThumbXS(At(page, 130 + 146 * i, -60)).SetCardData(Card(cards[i], i));
        for (int i = 0; i < 4; i++)
        {
            var gauge = KvMotivationGauge.Load(At(page, 130 + 146 * i, -250));
            // The four gauges stand at 0, 30, 60 and 100, with futures of 25, 55, 85 and 115, so
            // the last future lies above 100.
            gauge.SetCurrentMotivation(new KvMotivation(i == 3 ? 100 : 30 * i));
            gauge.SetFutureMotivation(30 * i + 25);
            gauge.SetUp((KvMotivationGauge.eMODE)i, 0.8f);
            gauge.Play();
            // Skips the animation just started, so that the picture does not depend on how far it
            // has run.
            gauge.Skip();
        }
    });

    public static void CardFrames(Driver game) => OnBlank(game, page =>
    {
        KvCardDetail.Load(At(page, -300, 0)).SetDataFromMasterCard(Card(98).GetMasterCard(), KvDef.eCHANGE_STATE.CHANGE, true);
        KvCardDetail.Load(At(page, 300, 0)).SetDataFromMasterCard(Card(20).GetMasterCard());
    });

    /// <summary>
    /// The awaited text is worked out from the same 2000 experience points and the same level table
    /// as the gauge, so it stays right when the table changes.
    /// </summary>
    public static void LevelGauge(Driver game) => OnBlank(game, page =>
        _ = KvDef.LoadObjectTemplate<KvLevelAndExpGauge>("Cards/LevelAndExpGauge", page)!.Fluctuate<KvMasterLevel>(0, 2000, 0.1f,
            () => false))
        .Until(() => game.TextOf("levelText") == $"{new KvLvAndExp<KvMasterLevel>(2000).GetLevel()}").Picture();

    public static void LimitBreakShow(Driver game)
    {
        OnBlank(game, page =>
        {
            var show = KvLimitBreakAnimation.Create(page);
            // Three entries go in, yet the steps below pass two TAP stops before the end: the
            // filter is expected to drop one.
            show.AddLimitBreakDatasWithFiltering([new(Card(16), 0, 1), new(Card(61), 0, 1), new(Card(97), 2, 9)]);
            show.Play();
        });
        game.Expect("TAP").Picture("One").Touch("nextProcessButton").Wait(1).Expect("TAP").Picture("Max")
            .Touch("nextProcessButton").Until(KvLimitBreakAnimation.I!.IsEndAnimation).Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
    }

    public static void DialogMotivationResetConfirm(Driver game) => game.Start().Open(DECK_EDIT_EVENT_MOTIVATION_RESET_CONFIRM);

    public static void DialogKizunaPerformanceReleaseNotification(Driver game) => game.Start().Open(
        KIZUNA_PERFORMANCE_RELEASE_NOTIFICATION, () =>
        {
            // The range throws if there are fewer than two sets. The first one is switched to
            // clone data before experience is added to it.
            var sets = new KvKizunaSets(1, null).GetKizunaSetList()[..2];
            sets[0].UseCloneData();
            sets[0].GetUserData().AcquireExp(30);
            sets[0].SetUppedExp(12);
            sets[0].SetIsPerformance(true);
            KvDialogKizunaPerformanceReleaseNotification.SetInputParameter(new() { Level = 3, KizunaSets = sets });
        });

    public static void DialogKizunaDetail(Driver game) => game.Start(Who.Veteran).OpenFirstCard().Tap("kizunaCheckButton").Picture("Bonds")
        .Tap("KvKizunaListItem[0]").Expect("DialogKizunaDetail");

    /// <summary>
    /// Throws if the card or its default costume is missing from the master data.
    /// </summary>
    private static KvUserCard Card(int id, int limitBreaks = 0) =>
        new(id, (int)KvDef.GetMasterCardByCardID(id)!.GetDefaultCostume()!.keyId, limitBreaks, false) { level = 1 };

    private static SceneObject At(SceneObject page, float x, float y) => new("place", page) { LocalPosition = new(x, y, 0) };

    /// <summary>Lays things out on a plain page that has a way back.</summary>
    private static Driver OnBlank(Driver game, Action<SceneObject> lay)
    {
        game.Start().Open(KvScreenDef.eSCREENPATHTYPE.TRANSFER).Find("window").Active = false;
        // Runs after the page is open, because things are laid on whatever screen is current.
        lay(KvUIManager.GetCurrentScreen()!.Object);
        return game.Wait(0.5);
    }
}
