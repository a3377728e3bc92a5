using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvTutorialManager.eTUTORIAL;

namespace Troupe;

/// <summary>A new player who has come some way in the tutorial, by the server's own rules.</summary>
internal static class Novice
{
    private static readonly KvTutorialManager.eTUTORIAL[] Way =
    [
        TOS, OPENING_STORY, IDOL_SELECT, OTHER_IDOL_SCOUT, UNIT_EDIT, MYPAGE, PRODUCE_TOP, IN_PRODUCE, LIVE_PRACTICE, LIVE_START, LIVE_TEST,
        IDOL_STORY, SP_LESSON, SP_LESSON_SECOND, MYPAGE_REGISTER_USER,
    ];

    /// <summary>The player has come to this step or further; their numbers are not in the order of play.</summary>
    public static bool HasReached(KvTutorialManager.eTUTORIAL step) =>
        Array.IndexOf(Way, KvTutorialManager.I!.GetTutorialState()) >= Array.IndexOf(Way, step);

    /// <summary>
    /// Takes the player to a step. From the run's end to the live's, the client needs a save of the run: those steps must be played.
    /// </summary>
    public static void Lead(Backstage server, KvTutorialManager.eTUTORIAL step)
    {
        var (tutorial, visit, player) = (server.Get<Tutorial>(), server.Visit, server.Player);
        bool Has(KvTutorialManager.eTUTORIAL reached) => step >= reached;
        if (step == 0) return;
        if (Has(IDOL_SELECT)) tutorial.Scout(visit, new() { characterId = 1, status = (int)IDOL_SELECT });
        if (Has(OTHER_IDOL_SCOUT)) tutorial.Draw(visit, new() { status = (int)OTHER_IDOL_SCOUT });
        if (Has(UNIT_EDIT)) tutorial.EditDecks(visit, new() { status = (int)UNIT_EDIT });
        if (step == PRODUCE_TOP)
        {
            var quest = server.Rows<KvMasterMainQuest>().First(quest => quest.IsTutorial());
            server.Get<Work>().Start(visit, new() { questId = (int)quest.keyId, deckId = player.MainDecks[0].Id });
        }
        if (step is IDOL_STORY or SP_LESSON or SP_LESSON_SECOND)
        {
            player.TutorialStep = (int)LIVE_TEST;
            tutorial.Reach(visit, new() { status = (int)IDOL_STORY });
            foreach (var lesson in Way.SkipWhile(done => done != SP_LESSON).TakeWhile(done => done <= step))
                server.Get<Lessons>().Teach(visit, new() { userCardId = player.Cards[0].id, status = (int)lesson });
        }
        player.TutorialStep = (int)step;
    }
}
