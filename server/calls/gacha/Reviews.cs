/*
 * Serves the texts and pictures for asking a player's opinion after a gacha or a quest, and keeps
 * the answer in LikesTheGame, where null means not yet answered.
 */
using Troupe.Client;
using Troupe.World.Art;

namespace Troupe.Server;

/// <summary>The one time that a player is asked how they like the game.</summary>
internal sealed class Reviews
{
    private const string Question = "一座の舞台は、気に入っていただけましたか？\nおへんじが、みんなのはげみになります。";

    [Serves(GET_REVIEW)]
    public KvResponseGetReview Ask(Visit visit) => new()
    {
        isAnswered = visit.Player.LikesTheGame is not null,
        review = new()
        {
            gashaImagePath = Pictures.Loading(1),
            gashaDescription = "すてきな出会い、おめでとうございます！\n" + Question,
            mainQuestImagePath = Pictures.Loading(2),
            mainQuestDescription = "公演の成功、おめでとうございます！\n" + Question,
        },
    };

    [Serves(DO_REVIEW)]
    public KvResponseDoReview Answer(Visit visit, KvRequestDoReview request)
    {
        // Ask tests only for null, so a no counts as answered too. A later answer overwrites this
        // one.
        visit.Player.LikesTheGame = request.isReviewed;
        return new();
    }
}
