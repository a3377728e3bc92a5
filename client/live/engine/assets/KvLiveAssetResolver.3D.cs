/*
 * Works out from the master tables and the player's deck which bundles and motions a 3D live
 * needs. ResolveLiveAssets picks the deck slots that perform, sorts them by their place on the
 * stage and builds the parallel path arrays from them. It passes the cards in that same order to
 * BuildManualInputData, which chooses a dance and a facial motion for each place. From there on an
 * index means a place on the stage and no longer a deck slot.
 */
namespace Troupe.Client;

/// <content>The bundles and motions of the 3D show.</content>
public partial class KvLiveAssetResolver
{
    /// <summary>Null for a live, a stage or an accessory that the tables lack; a deck that cannot fill the stage throws.</summary>
    /// <param name="kizunaId">0 for no bond, as is <paramref name="optionalId"/> for no accessory.</param>
    public KvZethLive3DAssetPathPack? ResolveLiveAssets(int liveId, int stageId, ulong deckId, int kizunaId, int kizunaLv, int optionalId)
    {
        var accessory = KvMasterManager.GetMasterData<KvMasterLiveAccessory>().GetValueOrDefault(optionalId);
        // An accessory id of 0 passes without a row; any other id must have one.
        if (!mbrLiveAssetEntries.TryGetValue(liveId, out var entry) || optionalId != 0 && accessory is null
            || !KvMasterManager.GetMasterData<KvMasterLiveStage>().TryGetValue(stageId, out var stage)) return null;

        var live = KvMasterManager.GetMasterData<KvMasterLive>()[liveId];
        var deck = KvUserData.FindUserDeckByID(deckId) ?? throw new InvalidOperationException($"there is no deck {deckId}");
        // Suppose slots 5, 6 and 7 have the stage numbers 5, 6 and 7, the live has 8 places and
        // slot 6 is empty. The smallest of 6 and 8 is 6, so six perform and the card in slot 7
        // stays out, though it is set. A live with fewer than five places still gives five.
        int count = CountPerformers(deck, live.onstageCharacterCount);
        // Keeps the slots whose stage number is below the count, then sorts them by place, so that
        // cards, costumes and all arrays made from them share one index.
        var slots = KvUserDeck.OnstageNumbers.Index().Where(x => x.Item < count).Select(x => x.Index).OrderBy(live.GetIngamePosition)
            .ToList();
        var cards = slots.ConvertAll(deck.GetCard);
        var costumes = slots.ConvertAll(CostumeOf);
        var pack = new KvZethLive3DAssetPathPack
        {
            baseUrl = KvAssetDownloadManager.GetBaseURL<KvAssetBundleMetaData>(), dataAssetPath = Folder + entry.DataAssetPath,
            stageAssetPath = Folder + stage.assetPath, stageDecoAssetPath = Folder + entry.StageDecorationAssetPath,
            mainDeckIndicesConvertArray = live.GetDeckIndexConvertArrayOutgameToIngame()[..KvUserDeck.DefaultMaxCardCount],
            characterAssetPath = [.. costumes.Select(x => Folder + x.modelAssetPath)],
            characterPerformanceAssetPath = [.. costumes.Select(x => Folder + x.performanceAssetPath)],
            characterFacialAssetPath =
                [.. cards.Select(x => Folder + entry.DataExAssetPaths.GetValueOrDefault(x.GetMasterCard().characterId))],
            outroAssetPath = Folder + CostumeOf(KvUserDeck.CenterPositionIndex).outroAssetPath,
            optionalAssetPath = accessory is null ? "" : Folder + accessory.assetPath,
            songAssetPath = Folder + entry.DataAsset2DPath, formationAssetPaths = BuildManualInputData(liveId, cards),
        };
        // Without a bond the pack goes back with its two bond paths not filled in.
        if (kizunaId == 0) return pack;
        // The bundle depends on the bond's level, the text picture on the bond itself; a level or
        // bond without a row throws.
        pack.kizunaAssetPath = Folder
            + KvMasterManager.GetMasterData<KvMasterLiveCharacterFriendshipLevel>().Values.First(row => row.level == kizunaLv).assetPath;
        pack.kizunaTextImageUrl = KvMasterManager.GetMasterData<KvMasterLiveCharacterFriendship>()[kizunaId].textImagePath;
        return pack;

        // Also used for the centre's outro, so a missing costume stops the whole resolve with an
        // exception.
        KvMasterCharacterLiveCostume CostumeOf(int slot) => deck.GetLiveCostume(slot)?.GetMasterCharacterLiveCostume()
            ?? throw new InvalidOperationException($"slot {slot} of deck {deckId} has no costume");
    }

    /// <summary>Five, and then as many as the deck has without a gap in the order of the stage.</summary>
    private static int CountPerformers(KvUserDeck deck, int places) => Math.Max(KvUserDeck.DefaultMaxCardCount, KvUserDeck.OnstageNumbers.Index()
        .Where(x => x.Index >= KvUserDeck.DefaultMaxCardCount && (x.Index >= deck.CardCount || deck.GetCard(x.Index).IsNotSet()))
        .Select(x => x.Item).Append(places).Min());

    /// <summary>Each idol's own motions, unless a special dance has others for her place; of two such the later group wins.</summary>
    /// <param name="sortedDeck">By the places on the stage.</param>
    public ZlManualInputData BuildManualInputData(int liveId, IReadOnlyList<KvUserCard> sortedDeck)
    {
        // The ordinary motions are listed by song, so lives that share a song share them.
        int song = KvMasterManager.GetMasterData<KvMasterLive>()[liveId].songId;
        var idols = sortedDeck.Select(card => card.GetMasterCard().characterId).ToList();
        var motions = KvMasterManager.GetMasterData<KvMasterSongCharacterMotion>().Values.Where(row => row.songId == song).ToList();
        // First throws when an idol has no row for her place, so past this line each place has a
        // motion of its own.
        var own = idols.Select((idol, place) => motions.First(row => row.characterId == idol && row.position == place)).ToList();
        var data = new ZlManualInputData
        {
            pDanceMotionNames = own.ConvertAll(row => row.danceMotionAssetName),
            pFacialMotionNames = own.ConvertAll(row => row.facialAssetName),
        };
        // In the tutorial no special dance is considered, and specialDanceGroups gets no entries
        // from here.
        if (KvTutorialManager.IsInTutorial()) return data;

        // In these rows songId is the id of a live.
        var special = KvMasterManager.GetMasterData<KvMasterSongCharacterSpecialMotion>().Values.Where(row => row.songId == liveId);
        // Groups run in ascending id, and each enabled one overwrites the names set before it.
        foreach (var group in special.GroupBy(row => row.groupId).OrderBy(group => group.Key))
        {
            // Only the rows before the first one off the stage decide. With five idols and rows
            // for positions 0, 1, 7 and 2, rows 0 and 1 must match their idols; if they do, 0, 1
            // and 2 get the special motions and 7 is skipped.
            var deciding = group.TakeWhile(IsOnStage).ToList();
            // The count is checked because All is true for an empty list, which would enable a
            // group with no deciding row.
            bool isEnabled = deciding.Count > 0 && deciding.All(row => idols[row.position] == row.characterId);
            // Groups that are not enabled are listed too, with false.
            data.specialDanceGroups.Add(new(group.Key, isEnabled));
            foreach (var row in group.Where(row => isEnabled && IsOnStage(row)))
            {
                data.pDanceMotionNames[row.position] = row.danceMotionAssetName;
                data.pFacialMotionNames[row.position] = row.facialAssetName;
            }
        }
        return data;

        // Guards the indexing by position into idols and into both name lists, which are equally
        // long.
        bool IsOnStage(KvMasterSongCharacterSpecialMotion row) => row.position >= 0 && row.position < idols.Count;
    }
}
