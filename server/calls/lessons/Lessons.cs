/*
 * Raises cards in two ways: Raise turns produce points into experience, and Train takes the next
 * lesson in a card's schedule book. Progress in the book is just the three lesson counts on the
 * card; their sum, AllDone, is the index of the next cell. Train checks cell, menu and conditions,
 * then pays, and Stamp moves the counts and grants the rewards. Teach runs the tutorial's lessons
 * through the same Stamp, paying with the items that PrepareTutorial handed over. Train and Teach
 * both build their answers with Tell.
 */
using Troupe.Client;
using Troupe.World;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>Raising a card: levels for produce points, and the cells of its schedule book for memos.</summary>
internal sealed class Lessons(GameData data, Levels levels, Wallet wallet, Collection collection, Missions missions)
{
    /// <summary>
    /// The position of a name is cast to eSP_LESSON_TYPE, so the order must match that enum. An
    /// unknown name gives -1, for which NextMenu is expected to find no menu.
    /// </summary>
    private static readonly string[] Types = ["vocal", "dance", "visual"];

    /// <summary>Points become experience one for one; what the card's cap leaves over is not taken.</summary>
    [Serves(DO_LESSON)]
    public KvResponseDoLesson Raise(Visit visit, KvRequestDoLesson request)
    {
        const int points = (int)ePOINT_TYPE.PRODUCE_POINT;
        var card = visit.Player.FindCard(request.userCardId);
        // The full offer must be covered before the card grows, since payment comes only
        // afterwards.
        if (request.producePoint < 1 || request.producePoint > visit.Player.ProducePoint) throw Refusal.ReloadScreen("プロデュースPtが足りません。");
        int before = card.exp;
        levels.Grow(card, request.producePoint);
        if (card.exp == before) throw Refusal.ReloadScreen("これ以上レベルを上げられません。");
        // Growth comes before payment because the price is the experience really gained: if 500
        // points are offered and the cap leaves room for 320, then 320 are paid. A card already at
        // its cap has gained nothing and was refused above.
        wallet.Pay(visit, "Point", points, card.exp - before);
        return new()
        {
            user = new()
            {
                point = new() { pointId = points, quantity = visit.Player.ProducePoint },
                card = new()
                {
                    id = card.id, userId = card.userId, cardId = card.cardId, exp = card.exp, level = card.level,
                    createdAt = (ulong)card.createdAt,
                },
            },
        };
    }

    /// <summary>The request names the cell, so that one sent twice is refused the second time.</summary>
    [Serves(DO_SP_LESSON)]
    public KvResponseDoSpLesson Train(Visit visit, KvRequestDoSpLesson request)
    {
        var card = visit.Player.FindCard(request.userCardId);
        var type = (eSP_LESSON_TYPE)Array.IndexOf(Types, request.type);
        // Cell and menu are both read from the present counts, so they must be looked up before
        // Stamp moves those counts on.
        var cell = NextCell(card);
        var menu = NextMenu(card, type);
        if (cell is null || cell.keyId != request.cell_id || menu is null) throw Refusal.ReloadScreen("このレッスンは受けられません。");
        if (!IsOpen(cell, card)) throw Refusal.ReloadScreen("レッスンの条件を満たしていません。");

        // From here on the player's state changes, so every check on cell, menu and conditions
        // stands above.
        var costs = CostsOf(menu);
        foreach (var cost in costs) wallet.Pay(visit, "Item", cost.itemId, cost.quantity);
        var rewards = Stamp(visit, card, type);
        missions.Report(visit, Deed.SpecialLesson);
        return Tell(visit, new KvResponseDoSpLesson(), card, costs, rewards);
    }

    // ---- the tutorial's two lessons ----------------------------------------------------------------------

    /// <summary>
    /// The first is one lesson. The second is the last of the book's ordinary ones, and brings all those between them along. A lesson
    /// that comes again after a kill is given once.
    /// </summary>
    [Serves(TUTORIAL_SP_LESSON_FIRST, TUTORIAL_SP_LESSON_SECOND)]
    public KvResponseTutorialDoSpLesson Teach(Visit visit, KvRequestTutorialDoSpLesson request)
    {
        var player = visit.Player;
        var card = player.FindCard(request.userCardId);
        bool isFirst = request.status == (int)KvTutorialManager.eTUTORIAL.SP_LESSON;
        List<KvMasterSpLessonMenuCond> costs = [];
        List<KvMasterSpLessonCellRewards> rewards = [];
        // The step can be taken once. When the request is repeated, this is false, costs and
        // rewards stay empty, and the player still gets a full answer with the card as it is.
        if (player.TakeTutorialStep(isFirst ? KvTutorialManager.eTUTORIAL.SP_LESSON : KvTutorialManager.eTUTORIAL.SP_LESSON_SECOND))
        {
            // Only one vocal lesson is charged, the first or the last; the lessons stamped in
            // between cost nothing. PrepareTutorial hands out the costs of these same two, so both
            // choices must change together.
            costs = CostsOf(isFirst ? VocalLessons(card)[0] : VocalLessons(card)[^1]);
            foreach (var cost in costs) wallet.Pay(visit, "Item", cost.itemId, cost.quantity);
            missions.Report(visit, Deed.SpecialLesson);
            // The goal is a total, not a number to add: with 12 ordinary lessons and one done, the
            // loop stamps eleven. Each takes its type from the book's own order, and the mission
            // is still reported once.
            int goal = isFirst ? 1 : Ordinary(card).Count;
            while (AllDone(card) < goal) rewards.AddRange(Stamp(visit, card, data.TypeOf(Ordinary(card)[AllDone(card)])));
        }
        var answer = new KvResponseTutorialDoSpLesson { isTutee = player.IsTutee, status = player.TutorialStep };
        return Tell(visit, answer, card, costs, rewards);
    }

    /// <summary>Hands over the memos that the tutorial's two lessons take.</summary>
    public void PrepareTutorial(Player player)
    {
        // The player must already own a card, and the first one is taken as the tutorial's.
        var lessons = VocalLessons(player.Cards[0]);
        foreach (var cost in CostsOf(lessons[0]).Concat(CostsOf(lessons[^1]))) player.AddItem(cost.itemId, cost.quantity);
    }

    /// <summary>
    /// Teach indexes this list by AllDone, so the order that MenusOf gives matters.
    /// </summary>
    private List<KvMasterSpLessonMenus> Ordinary(KvResponseCard card) =>
        [.. data.MenusOf(card).Where(row => !row.CheckLimitBreakingMenu())];

    private List<KvMasterSpLessonMenus> VocalLessons(KvResponseCard card) =>
        Ordinary(card).FindAll(row => data.TypeOf(row) == eSP_LESSON_TYPE.VOCAL);

    // ---- the book ----------------------------------------------------------------------------------------

    private List<KvMasterSpLessonMenuCond> CostsOf(KvMasterSpLessonMenus menu) =>
    [
        .. data.Rows<KvMasterSpLessonMenuCondSetRelations>().Where(row => row.conditionSetId == menu.conditionSetId)
            .Select(row => data.Find<KvMasterSpLessonMenuCond>(row.conditionId)).OfType<KvMasterSpLessonMenuCond>(),
    ];

    /// <summary>Counts a lesson, and gives what its cell promises.</summary>
    private List<KvMasterSpLessonCellRewards> Stamp(Visit visit, KvResponseCard card, eSP_LESSON_TYPE type)
    {
        // The cell must be taken before counting, because counting makes NextCell point to the one
        // after. Callers make sure that the book is not full yet.
        var cell = NextCell(card)!;
        Count(card.spLesson, type);
        // Asked again after the count: null now means that this lesson filled the book. The time
        // is capped because completedAt is an int.
        if (NextCell(card) is null) card.spLesson.completedAt = (int)Math.Min(visit.Now, int.MaxValue);
        var rewards = data.Rows<KvMasterSpLessonCellRewards>().Where(row => row.cellId == cell.keyId).ToList();
        foreach (var reward in rewards) Grant(visit, card, reward);
        return rewards;
    }

    /// <summary>
    /// Fills the answer it is given and returns the same object, so both kinds of lesson share one
    /// form. Of the player's items it shows only those that the costs name.
    /// </summary>
    private T Tell<T>(Visit visit, T answer, KvResponseCard card, List<KvMasterSpLessonMenuCond> costs,
                      List<KvMasterSpLessonCellRewards> rewards) where T : KvResponseDoSpLesson
    {
        var player = visit.Player;
        answer.card = card;
        answer.rewards = rewards.ConvertAll(x => new KvResponseSpLessonRewards
        {
            itemId = x.itemId, itemType = x.itemType, level = x.level, quantity = x.quantity,
        });
        answer.user = new()
        {
            stones = player.FreeStones + player.PaidStones, stoneFree = player.FreeStones, stonePaid = player.PaidStones,
            items = player.Items.FindAll(stack => costs.Exists(cost => cost.itemId == stack.itemId)),
            characters = [player.FindIdol(data.IdolOf(card))!],
        };
        return answer;
    }

    /// <summary>Null when the book is full.</summary>
    public KvMasterSpLessonCells? NextCell(KvResponseCard card) =>
        data.Rows<KvMasterSpLessonCells>().Where(row => row.spLessonId == data.Find<KvMasterCard>(card.cardId)?.spLessonId)
            .ElementAtOrDefault(AllDone(card));

    /// <summary>Lessons beyond the limit wait for all the others, and then come in their own order.</summary>
    private KvMasterSpLessonMenus? NextMenu(KvResponseCard card, eSP_LESSON_TYPE type)
    {
        // A lookup gives an empty sequence for a missing key, so a book without lessons beyond the
        // limit needs no special case.
        var menus = data.MenusOf(card).ToLookup(row => row.CheckLimitBreakingMenu());
        int beyond = AllDone(card) - menus[false].Count();
        // While ordinary lessons remain, each type advances on its own, by num. Beyond them a
        // single menu is considered: with 18 ordinary lessons and 20 done, beyond is 2, so only
        // the third of the others can match, and the requested type must be its type.
        return (beyond < 0 ? menus[false] : menus[true].Skip(beyond).Take(1))
            .FirstOrDefault(row => data.TypeOf(row) == type && row.num == card.spLesson.CountOf(type) + 1);
    }

    /// <summary>
    /// All conditions must hold, and a cell without conditions is open. A condition whose type is
    /// not LEVEL is measured against the card's limit breaks.
    /// </summary>
    private bool IsOpen(KvMasterSpLessonCells cell, KvResponseCard card) =>
        data.Rows<KvMasterSpLessonCellCondSetRelations>().Where(row => row.conditionSetId == cell.conditionSetId)
            .Select(row => data.Find<KvMasterSpLessonCellCond>(row.conditionId)).OfType<KvMasterSpLessonCellCond>()
            .All(row => row.requiringValue <= (data.Constant(row.type, -1) == (int)eCELL_COND_TYPE.LEVEL
            ? card.level : card.limitBreakingsCount));

    private static int AllDone(KvResponseCard card) =>
        card.spLesson.vocalLessonsCount + card.spLesson.danceLessonsCount + card.spLesson.visualLessonsCount;

    /// <summary>
    /// Whatever is neither vocal nor dance counts as visual, so the type must have been checked
    /// before.
    /// </summary>
    private static void Count(KvResponseCardSpLesson done, eSP_LESSON_TYPE type)
    {
        if (type == eSP_LESSON_TYPE.VOCAL) done.vocalLessonsCount++;
        else if (type == eSP_LESSON_TYPE.DANCE) done.danceLessonsCount++;
        else done.visualLessonsCount++;
    }

    private void Grant(Visit visit, KvResponseCard card, KvMasterSpLessonCellRewards reward)
    {
        // Costumes and special performances change the card itself. Another item is first offered
        // to Unlock, and goes to the player as a present only if that returns false; what is not
        // an item skips Unlock and is always sent.
        bool isItem = SearchItemMajorTypeEnum(reward.itemType) == eMAJOR_ITEM.ITEM;
        if (isItem && reward.itemId == (int)eITEM_TYPE.COSTUME) collection.Change(visit.Player, card);
        else if (isItem && reward.itemId == (int)eITEM_TYPE.SP_PERFORMANCE) card.hasSpPerformance = true;
        else if (!isItem || !collection.Unlock(visit.Player, card, reward.itemId))
            visit.Player.Send(reward.itemType, reward.itemId, reward.quantity, "スペシャルレッスンの報酬です。", visit.Now, reward.level);
    }
}
