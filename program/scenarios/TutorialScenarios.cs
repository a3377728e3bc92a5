using System.Numerics;
using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvTutorialManager.eTUTORIAL;

namespace Troupe;

/// <summary>The first half hour of a new player.</summary>
internal static class TutorialScenarios
{
    public static void Guide(Driver game)
    {
        game.StartInTutorial(UNIT_EDIT);
        KvTutorialManager.I!.ShowTutorialExplanation(1, null);
        game.Wait(1).Picture("Typing").Wait(3).Picture("Line");
    }

    public static void Finger(Driver game)
    {
        game.StartInTutorial(UNIT_EDIT);
        foreach (var (name, way) in new[] { ("Above", Vector3.UnitY), ("Below", -Vector3.UnitY), ("Right", Vector3.UnitX) })
        {
            KvTutorialManager.I!.ShowFocusingPointer(game.Find("btnProduce"), way);
            game.Wait(0.5).Picture(name);
        }
        KvTutorialManager.I!.ShowDragDropAnimation(new(-400, 100, 0), new(-400, -100, 0));
        game.Wait(1.3).Picture("Drag");
    }

    /// <summary>The menu answers and does not promise that the story can be read again; the back key offers to quit.</summary>
    public static void Opening(Driver game) => game.StartInTutorial(TOS).Read(4).Tap("btnExpansionUI").Wait(0.3).Picture("Menu")
        .Tap("btnLog", "btnPlayVoise", "btnClose", "btnSkip").ExpectNo("charageki/comfirm_skip_text2").Tap("btnClose")
        .Back().Expect("DialogCharagekiQuitGame").Wait(0.3).Picture("Quit").Tap("btnClose").Read(2).Picture();

    public static void Name(Driver game) => game.StartInTutorial(SP_LESSON_SECOND).Wait(3).Picture("Guide").Follow(MYPAGE_REGISTER_USER)
        .Wait(3).Picture("Farewell").PlayTutorial(() => !KvTutorialManager.IsInTutorial()).GoHome();

    /// <summary>There is more than one unit to turn to, though the story has opened a single chapter.</summary>
    public static void FirstIdol(Driver game) => game.StartInTutorial(OPENING_STORY).Wait(3).Expect("buttonScrollPrev").Picture("Guide")
        .Follow(IDOL_SELECT);

    public static void Company(Driver game) => game.StartInTutorial(IDOL_SELECT).Wait(3).Picture("Guide").Follow(OTHER_IDOL_SCOUT);

    /// <summary>The same scout from the guide's own stage, to which no step leads.</summary>
    public static void CompanyFromTheStage(Driver game) => game.StartInTutorial(IDOL_SELECT)
        .Open(KvScreenDef.eSCREENPATHTYPE.TUTORIAL_EXPLANATION).Wait(2).Picture("Guide").Follow(OTHER_IDOL_SCOUT);

    public static void FirstDeck(Driver game) => game.StartInTutorial(OTHER_IDOL_SCOUT).Wait(3).Picture("Guide").Follow(UNIT_EDIT);

    public static void ToWork(Driver game) => game.StartInTutorial(UNIT_EDIT).Wait(3).Picture("Guide").Follow(MYPAGE);

    public static void Produce(Driver game) => game.StartInTutorial(MYPAGE).Wait(3).Picture("Guide").Follow(PRODUCE_TOP);

    public static void FourWeeks(Driver game) => game.StartInTutorial(PRODUCE_TOP).Wait(3).Picture("Guide").Follow(IN_PRODUCE);

    public static void TwoLessons(Driver game) => game.StartInTutorial(IDOL_STORY).Wait(3).Picture("Guide").Follow(SP_LESSON_SECOND);

    /// <summary>An error and a maintenance do not wait until the guide has finished.</summary>
    public static void Trouble(Driver game)
    {
        game.StartInTutorial(UNIT_EDIT).Wait(1.5).Refuse(KvAPIDef.eAPITYPE.EXCHANGE, Refusal.TryAgain("つながりません。"));
        KvAPIManager.ReqAPI<KvResponseExchange>(KvAPIDef.eAPITYPE.EXCHANGE, _ => { });
        game.Expect("common/retry").Wait(0.5).Picture("Error").Tap("common/retry").Wait(1);
        new KvMaintenanceErrorAction(new() { action = KvAPIManager.c_ERROR_ACTION_SCHEDULED_MAINTENANCE, message = "張りかえ中です。" }).Do();
        game.Expect("張りかえ中").Wait(1).Picture("Notice").Back().Expect("ScreenTitle").Wait(2);
    }

    /// <summary>Takes a picture before each touch.</summary>
    private static Driver Follow(this Driver game, KvTutorialManager.eTUTORIAL until)
    {
        int touch = 0;
        return game.PlayTutorial(until, _ => game.Picture($"{++touch}"));
    }
}
