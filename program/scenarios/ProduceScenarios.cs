using Troupe.Client;

namespace Troupe;

/// <summary>The way from home to a quest.</summary>
internal static class ProduceScenarios
{
    /// <summary>From home to the quests of the chapter that was chosen last.</summary>
    internal static Driver OpenQuests(this Driver game) => game.Tap("btnProduce", "mainStoryButton", "buttonGoToNext");

    public static void FirstSteps(Driver game) => game.Start().Tap("btnProduce").Picture("Top")
        .Tap("subEventStoryButton").Expect("ScreenBirthdaySugorokuTop").CloseDialogs().Back().Expect("ScreenProduceSelectGroup").Rest()
        .Tap("mainStoryButton").Picture("Chapters")
        .Tap("buttonGoToNext");

    public static void FarOn(Driver game) => game.Start(Who.Veteran).Tap("btnProduce", "mainStoryButton").Drag("wheel", 0, -420).Wait(1)
        .Picture("Chapters").Tap("buttonGoToNext").Picture("Quests").Drag("ScreenAreaQuestSelect > wheel", 0, 300).Wait(1);

    /// <summary>Whoever has finished a chapter comes back to it, and from there to the next one.</summary>
    public static void ChapterFinished(Driver game) => game
        .Start(prepare: server => server.Player.ClearedQuests.AddRange(Enumerable.Range(1, 4)))
        .Open(KvScreenDef.eSCREENPATHTYPE.PRODUCE_SELECT,
            () => KvScreenProduceSelectGroup.SetStartIndex(KvScreenProduceSelectGroup.eSCREEN_INDEX.EPISODE_SELECT, 1))
        .Expect("風をよぶ練習").Picture("Finished").Back().Picture("Next").Tap("buttonGoToNext").Expect("四分間の客席");

    public static void Interrupted(Driver game) => game.Start(Who.Veteran).SaveWorkedRun(4).Tap("btnProduce").Expect("mainProgressImage");

    /// <summary>Who lacks stamina and stones comes back from the shop to the quest that she was preparing.</summary>
    public static void ThroughShop(Driver game) => game
        .Start(prepare: server => { server.Player.Ap.Value = 0; server.Player.FreeStones = 7; })
        .Prepare().Tap("buttonStartProduceByAP", "useOrbelButton", "okButton").Expect("ScreenPurchaseShop").CloseDialogs()
        .Expect("buttonStartProduceByAP").Picture("Back").Tap("buttonPurchaseStone").Expect("ScreenPurchaseShop").CloseDialogs()
        .Expect("buttonStartProduceByAP").Back().Expect("五時の呼びこみ");
}
