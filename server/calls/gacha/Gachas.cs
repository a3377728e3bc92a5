/*
 * Answers the client's questions about gachas: what is on offer now, the rates behind each step,
 * and the featured cards. A request that names a gacha goes through Look first, which refuses an
 * id it cannot find. Drawn gives the player's count for a course, StepAfter turns that count into
 * a step, and the Show overloads turn the result into response objects. These methods only read
 * the player's state; the counts come from visit.Player.Draws.
 */
using Troupe.Client;
using Troupe.World;
using Troupe.World.Gachas;

namespace Troupe.Server;

/// <summary>The gachas on offer, as far as the player has come in them, and their rates.</summary>
internal sealed partial class Gachas(Collection collection, Wallet wallet, Dice dice, Staff staff)
{
    private const string TypePrefix = "Gasha::", Ended = "このスカウトは開催期間が終了しています。";
    private const int ShownDecimals = 3;

    [Serves(GASHA_GASHA_LIST)]
    public KvResponseGashaList List(Visit visit) => new()
    {
        gashas = [.. GachaProgramme.At(visit.Now).Select(gacha => Show(visit, gacha))],
        user = new()
        {
            points = Array.ConvertAll(visit.Player.Points().ToArray(),
                x => new KvResponseGashaUserDataPoint { pointId = x.pointId, quantity = x.quantity }),
        },
    };

    [Serves(GASHA_ITEMS)]
    public KvResponseGashaItems Rates(Visit visit, KvRequestGashaItems request)
    {
        var gacha = Look(visit, request.gashaID);
        // Without stairs the steps of all courses are laid together as step 1, so their rates
        // appear under a single step.
        if (gacha.Stairs is not { } stairs)
            return new() { gashaSteps = [Show(1, [.. gacha.Courses.SelectMany(course => course.Steps)], isCurrent: true)] };
        // The current step is found by comparing steps, not positions, so two equal steps would
        // both be marked as current.
        var due = stairs.StepAfter(Drawn(visit, gacha, stairs));
        return new() { gashaSteps = [.. stairs.Steps.Select((step, i) => Show(i + 1, [step], step == due))] };
    }

    [Serves(GASHA_ITEMS_FEATURE)]
    public KvResponseGashaItemFeature Featured(Visit visit, KvRequestGashaFeatures request) =>
        new() { featuredCardIds = [.. Look(visit, request.gasha_id).Featured.Select(card => card.Id)] };

    /// <summary>A gacha that has just ended can still be looked at: the player's screen may be older than the round.</summary>
    private static Gacha Look(Visit visit, int id) =>
        GachaProgramme.At(visit.Now).Concat(GachaProgramme.At(visit.Now - Calendar.Gachas.Length)).FirstOrDefault(gacha => gacha.Id == id)
        ?? throw Refusal.ToTitle(Ended);

    /// <summary>Only draws of the same day or round count, not those of a later one: the clock may have been ahead.</summary>
    private static int Drawn(Visit visit, Gacha gacha, Course course)
    {
        long until = EndOfCount(visit, gacha, course);
        // No entry with this exact end means zero. A count therefore lapses without being reset:
        // two draws made today no longer match once the day's End has moved on.
        return visit.Player.Draws.Find(x => x.Gacha == gacha.Id && x.Course == course.Id && x.Until == until)?.Count ?? 0;
    }

    /// <summary>
    /// Part of the key under which a count is found, so whatever stores draws must use the same
    /// value, or Drawn reads 0. Without a period the end is long.MaxValue, and only a daily
    /// course's count lapses.
    /// </summary>
    private static long EndOfCount(Visit visit, Gacha gacha, Course course) =>
        course.IsDaily ? Calendar.Days.At(visit.Now).End : gacha.Period?.End ?? long.MaxValue;

    /// <summary>
    /// A gacha without a period has a null End: the comparison with three days is then false, and
    /// both times are sent as 0. Otherwise endAt is one less than End, so a period that ends at
    /// 1000 is sent as 999.
    /// </summary>
    private static KvResponseGashaListItem Show(Visit visit, Gacha gacha) => new()
    {
        id = gacha.Id,
        type = TypePrefix + gacha.Kind,
        tabText = gacha.Billing.Name,
        images = [.. gacha.Banners.Select(path => new KvResponseGashaImage { imagePath = path })],
        isRemainTimeDisplayed = gacha.Period?.End - visit.Now < 3 * Calendar.Day,
        isEndTimeDisplayed = gacha.Period is not null,
        hasItemsIndex = true,
        hasFeaturedItems = gacha.Featured.Any(),
        announcementId = gacha.Billing.Announcement,
        startAt = gacha.Period?.Start ?? 0,
        endAt = gacha.Period?.End - 1 ?? 0,
        courses = [.. gacha.Courses.Select(course => Show(course, Drawn(visit, gacha, course)))],
    };

    /// <summary>A course that is drawn out has no step, only the one before.</summary>
    private static KvResponseGashaListCourse Show(Course course, int drawn)
    {
        // Negated because Limit may be null: drawn >= null is false, so a course without a limit
        // stays open, whereas drawn < Limit would close it. With a limit of 1 and one draw, the
        // course is closed, remainDrawableCount is 0 and only prevStep is filled.
        bool isOpen = !(drawn >= course.Limit);
        return new()
        {
            id = course.Id,
            currencyId = (int?)course.Points ?? course.Item,
            currencyType = course.Points is null ? KvMasterItems.c_TypeGashaTicket : KvScreenGashaCurrencyData.c_TYPE_STRING_POINT,
            remainDrawableCount = course.Limit - drawn ?? -1,
            drawable = isOpen,
            isInDialogBox = course.LeavesChoice,
            step = isOpen ? Show(course.StepAfter(drawn)) : new(),
            prevStep = drawn > 0 ? Show(course.StepAfter(drawn - 1) with { Balloon = "", Seal = null }) : new(),
        };
    }

    /// <summary>
    /// Seal may be null, as in the copy made for prevStep; the picture path is then empty.
    /// </summary>
    private static KvResponseGashaCourseStep Show(Step step) => new()
    {
        buttonColorPattern = step.Colour,
        buttonBalloonText = step.Balloon,
        descriptionImagePath = step.Seal?.Picture ?? "",
        text = step.Text,
        drawingCount = step.Cards,
        price = step.Price,
        coin = new() { itemId = step.Gifts.Any(gift => gift.Item == GachaProgramme.Stub) ? GachaProgramme.Stub : 0 },
    };

    /// <summary>
    /// Distinct lets a table that several steps share appear once. The steps are passed on so that
    /// NoteOn can tell where the table is used.
    /// </summary>
    private static KvResponseGashaItemStep Show(int number, Step[] steps, bool isCurrent) => new()
    {
        step = number, tabText = $"ステップ{number}", isCurrent = isCurrent,
        itemTables = [.. steps.SelectMany(step => step.Tables).Distinct().Select(table => Show(table, steps))],
    };

    /// <summary>
    /// A rarity's chance is summed first and rounded afterwards, so it can differ from the sum of
    /// the card rates shown: three cards at 0.0004 each show 0, but together 0.001.
    /// </summary>
    private static KvResponseGashaItem Show(RateTable table, Step[] steps) => new()
    {
        tabText = table.Name,
        cautionText = "※1回ごとに、この割合で抽選します" + NoteOn(table, steps),
        items =
        [
            .. table.Chances.Select(x => new KvResponseGashaItemsCard
            {
                cardId = x.Card.Id, probPercent = Math.Round(x.Percent, ShownDecimals), isPickup = x.IsFavoured,
            }),
        ],
        probabilities =
        [
            .. table.Chances.GroupBy(x => (x.Card.Rarity, x.Card.IsChangedOnly)).Select(cards => new KvResponseGashaItemsRarity
            {
                rarity = (int)cards.Key.Rarity, isChanged = cards.Key.IsChangedOnly,
                probPercent = Math.Round(cards.Sum(x => x.Percent), ShownDecimals),
            }),
        ],
    };

    /// <summary>What a surer table is for; the usual one needs no words.</summary>
    private static string NoteOn(RateTable table, Step[] steps)
    {
        // A table that is neither the Last of one of these steps nor their table for the golden
        // invitation ends with no uses, and so with an empty note.
        List<string> uses = [.. steps.Where(step => step.Last == table).Select(step => $"「{step.Text}」のさいごの1回")];
        if (steps.Any(step => step.ByTicket.GetValueOrDefault(GachaProgramme.GoldenInvitation) == table)) uses.Add("金の招待状");
        return uses.Count == 0 ? "" : $"<br>※{table.Name}は、{string.Join("と、", uses)}に使われます";
    }
}
