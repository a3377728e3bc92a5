using Troupe.Client;
using Troupe.World;
using Troupe.World.Events;
using Troupe.World.Stories;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>
/// Dramas and their shelves. A quest's first story is the player's as soon as the quest has begun, the one behind it when it is cleared:
/// the game may be closed while they play. A login's is hers once it has played; a memory opens with trust, and others with items.
/// </summary>
internal sealed class Stories(GameData data, Missions missions, DailyShow show)
{
    private const int JewelsForAStory = 20, GoldenBookmarksForAStory = 1;
    /// <summary>Since when the shelves have stood as they do.</summary>
    public const long LongAgo = 1_577_804_400;

    private const long Always = 4_102_412_399, Day = 86_400;

    [Serves(USER_DRAMAS)]
    public KvResponseUserDramas Owned(Visit visit)
    {
        var player = visit.Player;
        var beginnings = Of(eCHARAGEKI.MAIN_QUEST_BEFORE, [.. player.ClearedQuests, player.QuestId]).Union(EpisodeBeginnings(player));
        List<int> unread = [.. player.BoughtDramas.Union(Memories(player)).Union(beginnings).Except(player.ReadDramas)];
        // Not listed as new: after the live, the game would skip a new one.
        var endings = Of(eCHARAGEKI.MAIN_QUEST_AFTER, [.. player.ClearedQuests]);
        return new() { dramaIds = [.. player.ReadDramas.Union(unread).Union(endings).Order()], newDramaIds = unread };
    }

    /// <summary>A drama that the world does not have has no files, and the game passes it over.</summary>
    [Serves(DRAMA_STARTING)]
    public KvResponseDramaStarting Start(Visit visit, KvRequestDramaStarting request) =>
        new() { isNew = !visit.Player.ReadDramas.Contains(request.drama_id), assets = FilesOf(request.drama_id) };

    /// <summary>The idol's first memory.</summary>
    [Serves(PRE_DRAMA)]
    public KvResponseDrama OfIdol(Visit visit, KvRequestDrama request) => new()
    {
        assets = FilesOf((int)(data.Rows<KvMasterDrama>().FirstOrDefault(x => TrustOf(x)?.characterId == request.charaId)?.keyId ?? 0)),
    };

    /// <summary>The first reading earns a reward. One that had to be opened first, and was not, counts for nothing.</summary>
    [Serves(DRAMA_ENDING)]
    public KvResponseEndDrama End(Visit visit, KvRequestEndDrama request)
    {
        var player = visit.Player;
        var answer = new KvResponseEndDrama();
        if (data.Find<KvMasterDrama>(request.drama_id) is not { } drama || player.ReadDramas.Contains(request.drama_id)) return answer;
        bool isMemory = TrustOf(drama) is not null, isSpecial = drama.extraStoryId != 0 && !IsOfLogin(drama);
        if ((isMemory || isSpecial) && !Owned(visit).CheckIsReleased(request.drama_id)) return answer;

        player.ReadDramas.Add(request.drama_id);
        missions.Report(visit, Deed.Story);
        if (IsOfLogin(drama)) player.LoginDramaAt = visit.Now;
        if (isMemory) Reward("Item", Archive.Bookmark, 1);
        else if (drama.type == ConvertCharagekiTypeToString(eCHARAGEKI.NORMAL_DRAMA)) Reward("Item", Archive.GoldenBookmark, 1);
        else if (isSpecial) Reward("Point", (int)ePOINT_TYPE.STONE_FREE, JewelsForAStory);
        if (KeepsakeFor(player, drama) is { } card && !player.MemorialCards.ContainsKey(card))
        {
            Memorials.TryGive(player, Keepsake.ItemType, card);
            answer.rewards.Add(new() { itemType = Keepsake.ItemType, itemId = card, quantity = 1, level = 1 });
        }
        return answer;

        void Reward(string type, int id, int quantity)
        {
            player.Send(type, id, quantity, $"ストーリー「{drama.title}」の報酬です。", visit.Now);
            answer.rewards.Add(new() { itemType = type, itemId = id, quantity = quantity, level = 1 });
        }
    }

    [Serves(RELEASE_DRAMAS)]
    public KvResponseReleaseDramas Release(Visit visit, KvRequestReleaseDramas request)
    {
        var player = visit.Player;
        var answer = new KvResponseReleaseDramas();
        foreach (int id in request.dramaIds)
        {
            if (data.Find<KvMasterDrama>(id) is not { requiringItemCount: >= 0 } drama) throw Refusal.ReloadScreen("解放できないストーリーです。");
            if (Owned(visit).CheckIsReleased(id)) throw Refusal.ReloadScreen("すでに解放されています。");
            if (IsOfRunningEvent(drama, visit.Now)) throw Refusal.ReloadScreen("開催中のイベントのストーリーは、お仕事で解放されます。");
            var (item, price) = IsOfItemEvent(drama)
                ? (Archive.GoldenBookmark, GoldenBookmarksForAStory) : (Archive.Bookmark, drama.requiringItemCount);
            if (item != request.itemId) throw Refusal.ReloadScreen("このアイテムでは解放できません。");

            var stack = player.TakeItem(player.Items.Find(x => x.itemId == item)?.id ?? 0, price, visit.Now);
            answer.user.items = [stack];
            answer.releasedDramaIds.Add(id);
            player.BoughtDramas.Add(id);
        }
        return answer;
    }

    /// <summary>One on each day without another show, from the second day on, until all have played.</summary>
    [Serves(LOGIN_DRAMA_EVENTS)]
    public KvResponseLoginDramaEvents AtLogin(Visit visit)
    {
        var player = visit.Player;
        if (player.LoginDramaAt == 0) player.LoginDramaAt = visit.Now;
        var due = data.Rows<KvMasterDrama>().Where(IsOfLogin).Select(x => (int)x.keyId).Except(player.ReadDramas);
        bool isNewDay = Calendar.Days.At(visit.Now).Number != Calendar.Days.At(player.LoginDramaAt).Number;
        return new() { dramaIds = isNewDay && show.Today(visit) is null ? [.. due.Take(1)] : [] };
    }

    /// <summary>Ordinary special stories are sent as over: only then do bookmarks open them.</summary>
    [Serves(EXTRA_STORIES)]
    public KvResponseExtraStories Shelves(Visit visit) => new()
    {
        extraStories = [.. Archive.Shelves.Select(shelf => new KvResponseExtraStory
        {
            id = shelf.Id, title = shelf.Title, imagePath = shelf.Picture,
            dramas = [.. data.Rows<KvMasterDrama>().Where(x => x.extraStoryId == shelf.Id).Select(x => new KvExtraDrama
            {
                id = (int)x.keyId, startAt = LongAgo, endAt = IsOfLogin(x) || IsOfItemEvent(x) ? Always : LongAgo,
            })],
        })],
    };

    [Serves(ITEM_DRAMA_EVENTS)]
    public KvResponseItemDramaEvents ItemEvents(Visit visit) => new()
    {
        itemDramaEvents =
        [
            new()
            {
                id = Archive.ItemEventId, itemId = Archive.GoldenBookmark, requiringItemCount = GoldenBookmarksForAStory,
                releaseDialogMessageFormat = "{0}を{1}枚はさんで\nとっておきの一話をひらきますか？",
            },
        ],
    };

    /// <summary>Every event at its latest holding, and those that are over for good.</summary>
    [Serves(EVENT_OPENED)]
    public KvResponseEventsOpened Events(Visit visit) =>
        new() { marathons = [.. Holding.Latest(visit.Now).Select(OnShelf), .. Archive.PastEvents.Select(OnShelf)] };

    /// <summary>
    /// Puts the events' stories that she has reached on her shelf, for good: an event forgets her progress when it comes round. Those that
    /// follow its episodes get there by this alone, since its stage does not play them.
    /// </summary>
    public void Shelve(Player player)
    {
        var endings = Of(eCHARAGEKI.MARATHON_QUEST_AFTER, [.. player.Events.Values.SelectMany(progress => progress.ClearedQuests)]);
        player.BoughtDramas.AddRange([.. EpisodeBeginnings(player).Union(endings).Except(player.BoughtDramas)]);
    }

    private static KvResponseMarathonData OnShelf(Holding holding)
    {
        var shown = Marathons.Describe(holding);
        shown.banner.imagePath = holding.Event.Picture("shelf");
        return shown;
    }

    private static KvResponseMarathonData OnShelf(Archive.PastEvent past) => new()
    {
        id = past.Id, type = "Marathon", title = past.Title, episodeImagePath = past.Backdrop, banner = new() { imagePath = past.Banner },
        startAt = LongAgo, endAt = LongAgo + Day, collectingEndAt = LongAgo + Day, openCloseEndAt = LongAgo + Day,
    };

    [Serves(VOICE_DRAMAS_GET)]
    public KvResponseVoiceDramas VoiceDramas(Visit visit) => new()
    {
        voiceDramas = [.. Archive.Radios.Select(radio => new KvResponseVoiceDrama
        {
            id = radio.Id, priority = radio.Id, thumbnailImagePath = radio.Picture,
            isNew = !visit.Player.HeardVoiceDramas.Contains(radio.Id),
            startAt = LongAgo,
        })],
    };

    [Serves(VOICE_DRAMA_SHOW)]
    public KvResponseVoiceDramaDetail VoiceDrama(Visit visit, KvRequestVoiceDrama request)
    {
        var radio = Archive.Radios.FirstOrDefault(x => x.Id == request.voiceDramaId) ?? throw Refusal.ToTitle("公開期間が終了しています。");
        if (!visit.Player.HeardVoiceDramas.Contains(radio.Id)) visit.Player.HeardVoiceDramas.Add(radio.Id);
        return new()
        {
            id = radio.Id, description = radio.Description, actors = radio.Actors, topImagePath = radio.Picture, fileName = radio.File,
            startAt = LongAgo,
        };
    }

    private bool IsOfRunningEvent(KvMasterDrama drama, long now) =>
        drama.eventType == ConvertCharagekiEventTypeToString(eCHARAGEKI_EVENT.MARATHON_QUEST) && Holding.At(now) is var holding
        && now < holding.EndAt && data.Find<KvMasterMarathonQuest>(drama.eventId)?.marathonId == holding.Id;

    private static bool IsOfLogin(KvMasterDrama drama) =>
        drama.eventType == ConvertCharagekiEventTypeToString(eCHARAGEKI_EVENT.LOGIN_EVENT);

    private static bool IsOfItemEvent(KvMasterDrama drama) =>
        drama.eventType == ConvertCharagekiEventTypeToString(eCHARAGEKI_EVENT.ITEM_EVENT);

    private List<string> FilesOf(int drama) =>
        [.. data.Rows<KvMasterDramaAssets>().Where(x => x.dramaId == drama).Select(x => x.assetName)];

    private KvMasterCharacterTrustEvent? TrustOf(KvMasterDrama drama) =>
        drama.eventType == ConvertCharagekiEventTypeToString(eCHARAGEKI_EVENT.CHARACTER_TRUST)
            ? data.Find<KvMasterCharacterTrustEvent>(drama.eventId) : null;

    /// <summary>The memorial card of a special story, or that of a unit whose members have now all told their first memory.</summary>
    private int? KeepsakeFor(Player player, KvMasterDrama drama)
    {
        if (UnitOf(drama) is not { } unit) return Keepsake.All.FirstOrDefault(card => card.DramaId == drama.keyId)?.Id;
        return data.Rows<KvMasterDrama>().Where(x => UnitOf(x) == unit).All(x => player.ReadDramas.Contains((int)x.keyId))
            ? Keepsake.OfUnit(unit) : null;

        int? UnitOf(KvMasterDrama memory) =>
            TrustOf(memory) is { level: KvDef.MinTrustLevel, characterId: var idol } ? data.Find<KvMasterCharacter>(idol)?.unitId : null;
    }

    /// <summary>The first stories of the episodes that she has begun, as far as their events remember.</summary>
    private IEnumerable<int> EpisodeBeginnings(Player player) => Of(eCHARAGEKI.MARATHON_QUEST_BEFORE,
        [.. player.Events.Values.SelectMany(progress => progress.ClearedQuests.Append(progress.Run?.QuestId ?? 0))]);

    private IEnumerable<int> Of(eCHARAGEKI kind, HashSet<int> quests)
    {
        string type = ConvertCharagekiTypeToString(kind);
        return data.Rows<KvMasterDrama>().Where(drama => drama.type == type && quests.Contains(drama.eventId))
            .Select(drama => (int)drama.keyId);
    }

    private IEnumerable<int> Memories(Player player) =>
        from drama in data.Rows<KvMasterDrama>()
        let trust = TrustOf(drama)
        where trust is not null && player.FindIdol(trust.characterId)?.level >= trust.level
        select (int)drama.keyId;
}
