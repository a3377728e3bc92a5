using Troupe.Client;
using Troupe.Server;
using static Troupe.Client.KvTutorialManager.eTUTORIAL;

namespace Troupe;

/// <summary>A new player who has come some way in the tutorial, by the server's own rules.</summary>
internal static class Novice
{
    /// <summary>The player has come to this step or further; their numbers are not in the order of play.</summary>
    public static bool HasReached(KvTutorialManager.eTUTORIAL step) => IndexOf(KvTutorialManager.I!.GetTutorialState()) >= IndexOf(step);

    private static int IndexOf(KvTutorialManager.eTUTORIAL step) => Array.IndexOf(Player.TutorialSteps, step);

    /// <summary>
    /// Takes the player to a step. From the run's end to the live's, the client needs a save of the run: those steps must be played.
    /// </summary>
    public static void Lead(Backstage server, KvTutorialManager.eTUTORIAL step)
    {
        var tutorial = server.Get<Tutorial>();
        var visit = server.Visit;
        var player = server.Player;
        foreach (var next in Player.TutorialSteps[1..(IndexOf(step) + 1)])
            switch (next)
            {
                case IDOL_SELECT: tutorial.Scout(visit, new() { characterId = 1 }); break;
                case OTHER_IDOL_SCOUT: tutorial.Draw(visit); break;
                case UNIT_EDIT: tutorial.EditDecks(visit, new()); break;
                case PRODUCE_TOP when step == PRODUCE_TOP:
                    var quest = server.Rows<KvMasterMainQuest>().First(quest => quest.IsTutorial());
                    server.Get<Work>().Start(visit, new() { questId = (int)quest.keyId, deckId = player.MainDecks[0].Id });
                    break;
                case SP_LESSON or SP_LESSON_SECOND:
                    server.Get<Lessons>().Teach(visit, new() { userCardId = player.Cards[0].id, status = (int)next });
                    break;
                case PRODUCE_TOP or IN_PRODUCE or LIVE_START or LIVE_TEST: player.TutorialStep = (int)next; break;
                default: tutorial.Reach(visit, new() { status = (int)next }); break;
            }
    }
}
