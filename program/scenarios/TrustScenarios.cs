/*
 * Gives gifts to an idol and follows what her growing trust opens: voices, memories and rewards.
 * The helpers chain on the Driver: OpenFirstCard reaches a card through the idol list, ChooseGift
 * picks a gift on that card, and OpenMemories goes by way of the idol's file. Memory joins all
 * three, looking at the same memory before and after the gift. The last two scenarios open their
 * dialogs directly with made input, without a gift.
 */
using Troupe.Client;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>Gifts, and what an idol's trust releases.</summary>
internal static class TrustScenarios
{
    /// <summary>
    /// Must lie below trust level 9, yet near enough that a single ホールケーキ reaches it: Memory
    /// expects the condition to show before the gift and to be gone after it.
    /// </summary>
    private const int TrustBeforeMemory = 3450;

    /// <summary>Whose card stands first in the veteran's list.</summary>
    private const int TheFirst = 15;

    /// <summary>
    /// The idol is selected in the callback of Open, so the file shows her. Dialogs are closed
    /// last, leaving the list of memories free.
    /// </summary>
    private static Driver OpenMemories(this Driver game, int idol) => game
        .Open(IDOL_FILE, () => KvScreenIdolFileGroup.SetSelectedCharacterId(idol)).Tap("idolDetailButton", "idolMemoryButton")
        .Expect("ScreenStoryFileGroup").CloseDialogs().Rest();

    /// <summary>
    /// Takes whoever stands at index 0, so TheFirst has to name that same idol.
    /// </summary>
    internal static Driver OpenFirstCard(this Driver game) => game.OpenIdolList().Tap("KvScreenIdolListItem[0]");

    /// <summary>
    /// Needs an open card. It only selects the gift; the caller still presses okButton.
    /// </summary>
    internal static Driver ChooseGift(this Driver game, string item) => game.Tap("giftButton", $"{item} > selectButton");

    /// <summary>
    /// One gift is chosen and cancelled before another is taken, and two taps on addButton raise
    /// the number from one to three. The cut-in, the voices and the result come one after another,
    /// and each must be dismissed before the next is expected.
    /// </summary>
    public static void Gift(Driver game) => game.Start(Who.Veteran).OpenFirstCard().Picture("Card")
        .Tap("giftButton").Picture("Choice").Tap("野の花 > selectButton", "cancelButton", "ホールケーキ > selectButton")
        .Tap("addButton", "addButton").Picture("Three").Touch("okButton").Expect("TrustLevelUpCutin > tap").Picture("Cutin").TapAt(20, 730)
        .Expect("DialogVoiceReleaseNotification").Rest().Picture("Voices").Tap("closeButton")
        .Expect("DialogIdolGiftResult").Rest().Picture("Result").Tap("okButton").CloseDialogs();

    /// <summary>A gift brings her to the level at which she tells her second memory, which until then only names its condition.</summary>
    public static void Memory(Driver game) => game
        .Start(Who.Veteran, prepare: server => server.Player.Idols.ForEach(idol => idol.exp = TrustBeforeMemory))
        .OpenMemories(TheFirst).Expect("信頼度をレベル9にする").Picture("Locked").GoHome()
        .OpenFirstCard().ChooseGift("ホールケーキ").Touch("okButton").Expect("TrustLevelUpCutin > tap").TapAt(20, 730)
        .Expect("DialogIdolMemoryReleaseNotification").Rest().Picture("Notice").TapAt(20, 730)
        .Expect("DialogIdolGiftResult").CloseDialogs().GoHome()
        .OpenMemories(TheFirst).ExpectNo("信頼度をレベル9にする").Picture("Released").Tap("episodeButton").Read(3).Picture("Story").SkipStory()
        .CloseDialogs().Tap("episodeButton[1]").SkipStory().CloseDialogs().Expect("COMPLETE");

    /// <summary>
    /// Pictures the top of the list, then scrolls until the reward of level 10 is reached.
    /// </summary>
    public static void DialogTrustLevelReward(Driver game) => game.Start(Who.Veteran).OpenFirstCard().Tap("openTrustRewardDialog")
        .Picture("First").ScrollTo("信頼度Lv.10", "scrollList");

    /// <summary>
    /// Fills the dialog with the first seven voices of the master data.
    /// </summary>
    public static void DialogVoiceReleaseNotification(Driver game) => game.Start().Open(VOICE_RELEASE_NOTIFICATION, () =>
        KvDialogVoiceReleaseNotification.SetInputParameter(
            new(KvMasterManager.GetMasterData<KvMasterVoiceBookItem>().Values.Take(7), null)));

    public static void DialogIdolMemoryReleaseNotification(Driver game)
    {
        game.Start();
        // Three lengths of list: 5, for instance, passes the numbers 1 to 5 and names its picture
        // "5". The dialog of the round before is closed first.
        foreach (int count in (int[])[1, 5, 8])
            game.CloseDialogs().Open(IDOL_MEMORY_RELEASE_NOTIFICATION,
                () => KvDialogIdolMemoryReleaseNotification.SetInputParameter(new(count, Enumerable.Range(1, count), null)))
                    .Picture($"{count}");
    }
}
