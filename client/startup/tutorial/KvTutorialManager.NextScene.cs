/*
 * Turns the last step reached into the screen that plays the next one. GetNextTutorialScene first
 * hands the chosen screen the input it needs and then names it, so a call has effects even if the
 * name goes unused. Choosing a screen leaves tutorialState as it is; the step moves on when it is
 * put to the server, as happens here at the end of the opening story.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <content>Where the tutorial goes on. Home asks for it whenever it has loaded.</content>
public partial class KvTutorialManager
{
    private const int c_OP_DRAMA_ID = 980098001, c_DUMMY_GASHA_ID = 1;

    public void ReqNextScreen() => KvUIManager.ReqScreen(GetNextTutorialScene(), KvLoadingManager.eLOADTYPE.SCREEN_SHORT);

    /// <summary>Prepares the screen of the step that comes next and names it; home itself guides through some of the steps.</summary>
    public eSCREENPATHTYPE GetNextTutorialScene()
    {
        // The next step goes by number, not by place in the enum: LIVE_PRACTICE (10) gives
        // LIVE_TEST (11), although LIVE_START (16) is written between them. TOS (1) gives OPENING
        // (2), which is obsolete, so the loop moves on to OPENING_STORY (3).
        var next = tutorialState + 1;
        while (s_OBSOLETE_TUTORIAL_STATES.Contains(next)) next++;
        switch (next)
        {
            case eTUTORIAL.OPENING_STORY:
                SetOPCharagekiParams();
                return eSCREENPATHTYPE.CHARAGEKI;
            case eTUTORIAL.IDOL_SELECT or eTUTORIAL.PRODUCE_TOP: return eSCREENPATHTYPE.PRODUCE_SELECT;
            case eTUTORIAL.OTHER_IDOL_SCOUT:
                SetFirstScoutDummyGashaData();
                return eSCREENPATHTYPE.GASHA_RESULT;
            case eTUTORIAL.UNIT_EDIT:
                KvScreenDeckEditGroup.SetInputParam(KvScreenDeckEditGroup.eSCREEN_MODE.NORMAL);
                return eSCREENPATHTYPE.DECK_EDIT;
            case eTUTORIAL.IN_PRODUCE: return eSCREENPATHTYPE.WORK;
            case eTUTORIAL.LIVE_PRACTICE:
                // Set already here, before the explanation screen, because the callback is needed
                // only when the practice live is left.
                SetPracticeLiveParams();
                return eSCREENPATHTYPE.TUTORIAL_EXPLANATION;
            case eTUTORIAL.LIVE_TEST: return eSCREENPATHTYPE.LIVE_TOP;
            case eTUTORIAL.IDOL_STORY: return eSCREENPATHTYPE.TUTORIAL_EXPLANATION;
            case eTUTORIAL.SP_LESSON or eTUTORIAL.SP_LESSON_SECOND:
                // The player must own a card by now; the search gives null only for an empty card
                // list.
                KvScreenSpecialLesson.SetInputParam(FindFirstScoutCard()!);
                return eSCREENPATHTYPE.SPECIAL_LESSON;
            // Home takes the steps without a case, such as MYPAGE after UNIT_EDIT, and also TOS,
            // which follows from state 0.
            default: return eSCREENPATHTYPE.MY_PAGE;
        }
    }

    /// <summary>The practice live that follows the tutorial's work leads to the live top.</summary>
    public static void SetPracticeLiveParams() => KvScreenPracticeLive.SetCallBackOnLiveExit(() =>
        KvUIManager.ReqScreen(eSCREENPATHTYPE.LIVE_TOP, KvLoadingManager.eLOADTYPE.SCREEN_SHORT));

    /// <summary>
    /// The alternative action replaces the story's usual end. It requests the idol selection only
    /// from the callback of PutTutorialState, so the server's answer has been taken over before
    /// that screen is requested.
    /// </summary>
    private static void SetOPCharagekiParams() => KvScreenCharageki.SetInputParam(new()
    {
        dramaId = c_OP_DRAMA_ID,
        charagekiType = KvScreenCharageki.eCHARAGEKITYPE.DRAMA_ID,
        AlternativeEndAction = () => PutTutorialState(eTUTORIAL.OPENING_STORY, () =>
            KvUIManager.ReqScreen(eSCREENPATHTYPE.PRODUCE_SELECT, KvLoadingManager.eLOADTYPE.SCREEN_SHORT)),
    });

    /// <summary>After a restart the result of the first scout is shown again, made from the card that came of it.</summary>
    private static void SetFirstScoutDummyGashaData()
    {
        // Relies on the first scout having left at least one card, and on the idol of that card
        // being among the player's.
        var card = KvUserData.GetUserCards().cards[0];
        var idol = card.GetUserCharacter()!;
        // Copies the player's present data into the form of a scout's answer, with one item, one
        // card and one idol; nothing is requested from the server.
        KvScreenGashaResult.SetInputParam(c_DUMMY_GASHA_ID, new()
        {
            gashaItems = [new()],
            user = new()
            {
                cards =
                [
                    new()
                    {
                        id = card.id, userId = card.userId, cardId = card.cardId, exp = card.exp, level = card.level,
                        limitBreakingsCount = card.limitBreakingsCount,
                        currentCostume = new() { id = card.currentCostume.id, cardCostumeId = card.currentCostume.cardCostumeId },
                    },
                ],
                characters =
                [
                    new()
                    {
                        id = idol.id, characterId = idol.characterId, exp = idol.GetTrustExp(), fansCount = idol.fansCount,
                        liveCostumes = [.. idol.GetLiveCostumes().Select(x => new KvResponseCharacterLiveCostume
                        {
                            id = x.id, characterLiveCostumeId = x.characterLiveCostumeId,
                        })],
                    },
                ],
            },
        }, isDrawn: false);
    }
}
