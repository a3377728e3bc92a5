/*
 * Turns the episodes of the Screenplay into the rows by which the client finds, unlocks and chains
 * dramas. All goes through the episodes once and yields each drama with its bundle and its idols,
 * plus a quest where an event needs one, then adds the focus cards of past events and the gallery.
 * Row fills in a single drama, choosing owner, moment and condition by the kind of episode.
 * Examine afterwards checks pictures, bundles and the pairing of quest stories over the finished
 * tables.
 */
using Troupe.Client;
using Troupe.World.Cast;
using Troupe.World.Stories;
using static Troupe.Client.KvDef;

namespace Troupe.World.Tables;

/// <summary>A drama for each scene that is written, and the quests of past events, by which the game finds their dramas.</summary>
internal sealed class DramaRows : IRows
{
    private const int BookmarksForAStory = 2;

    public IEnumerable<KvMasterData> All()
    {
        // Radio episodes are left out here, so they get no drama, bundle or character rows.
        var episodes = Screenplay.AllEpisodes.Where(x => x.Kind != EpisodeKind.Radio).ToList();
        foreach (var episode in episodes)
        {
            yield return Row(episode);
            yield return new KvMasterDramaAssets { dramaId = episode.Id, assetName = Drama.BundleOf(episode.Id) };
            foreach (var idol in episode.Cast.Where(x => x.IsIdol))
                yield return new KvMasterDramaCharacters { dramaId = episode.Id, characterId = idol.Id };
            // Taken from the Before episode alone: an After episode points to its quest by QuestId
            // too, and a second row with the same keyId would be reported by Check.
            if (episode is { IsOfEvent: true, Kind: EpisodeKind.Before, Play.Shelf: not null })
                yield return new KvMasterMarathonQuest
                {
                    keyId = episode.QuestId, marathonId = episode.Play.Number, focusCardNumber = 1,
                };
        }
        // The id is the event's with a 1 appended, so event 7 gets 71. Last throws if the idol has
        // no cards.
        foreach (var past in Archive.PastEvents)
            yield return new KvMasterMarathonFocusCard
            {
                keyId = past.Id * 10 + 1, marathonId = past.Id, cardId = Roster.Idol(past.IdolId).Cards.Last().Id,
            };
        // The gallery is no episode of the Screenplay, so its two rows are made by hand.
        yield return new KvMasterDrama { keyId = Drama.GalleryId, title = "すべての命令" };
        yield return new KvMasterDramaAssets { dramaId = Drama.GalleryId, assetName = Drama.BundleOf(Drama.GalleryId) };
    }

    private static KvMasterDrama Row(Episode episode)
    {
        var row = new KvMasterDrama
        {
            keyId = episode.Id, title = episode.Title, hasVoice = episode.IsVoiced ? 1 : 0, requiringItemCount = -1,
        };
        // Both local functions write into the row above. A case that skips one of them leaves
        // those fields at their defaults.
        void Belongs(eCHARAGEKI_EVENT owner, int id)
        {
            row.eventType = ConvertCharagekiEventTypeToString(owner);
            row.eventId = id;
        }
        void Plays(eCHARAGEKI when, string condition)
        {
            row.type = ConvertCharagekiTypeToString(when);
            row.releaseConditionText = condition;
        }

        bool isBefore = episode.Kind == EpisodeKind.Before;
        // The guard of the first case covers Before and After alike, so the second case sees those
        // two kinds only outside events.
        switch (episode.Kind)
        {
            case EpisodeKind.Before or EpisodeKind.After when episode.IsOfEvent:
                Belongs(eCHARAGEKI_EVENT.MARATHON_QUEST, episode.QuestId);
                Plays(isBefore ? eCHARAGEKI.MARATHON_QUEST_BEFORE : eCHARAGEKI.MARATHON_QUEST_AFTER, "イベントのお仕事を進める");
                row.requiringItemCount = 1;
                // Counts the place among all episodes of the play, so a Before and an After of one
                // quest get different numbers.
                row.label = $"第{episode.Play.Episodes.IndexOf(episode) + 1}話";
                break;
            case EpisodeKind.Before or EpisodeKind.After:
                // The episode's number runs on through all areas of the chapter. With areas of 3
                // and 4 quests, number 5 is index 4, the second quest of the second area.
                string quest = Roster.Chapters[episode.Play.Number - 1].Areas.SelectMany(x => x.Quests).ElementAt(episode.Number - 1);
                Belongs(eCHARAGEKI_EVENT.MAIN_QUEST, episode.QuestId);
                Plays(isBefore ? eCHARAGEKI.MAIN_QUEST_BEFORE : eCHARAGEKI.MAIN_QUEST_AFTER, $"「{quest}」を{(isBefore ? "はじめる" : "クリアする")}");
                break;
            case EpisodeKind.Memory or EpisodeKind.Later:
                var idol = Roster.Idol(episode.Number);
                bool isFirst = episode.Kind == EpisodeKind.Memory;
                int level = TrustRows.MemoryLevels[isFirst ? 0 : 1];
                Belongs(eCHARAGEKI_EVENT.CHARACTER_TRUST, TrustRows.EventOf(idol, level));
                row.releaseConditionText = isFirst ? $"{idol.Name}をむかえる" : $"{idol.Name}の信頼度をレベル{level}にする";
                // Leads from an idol's Memory to the same idol's Later episode in this play; 0
                // when there is none.
                if (isFirst) row.nextDramaId = episode.Play.Episodes.Find(x => x.Kind == EpisodeKind.Later && x.Number == idol.Id)?.Id ?? 0;
                break;
            case EpisodeKind.Login:
                Belongs(eCHARAGEKI_EVENT.LOGIN_EVENT, episode.Id);
                Plays(eCHARAGEKI.LOGIN_EVENT, "あした以降、ログインする");
                break;
            case EpisodeKind.Extra or EpisodeKind.Item:
                // An Extra episode gets no owner, while both kinds cost the same number of
                // bookmarks.
                if (episode.Kind == EpisodeKind.Item) Belongs(eCHARAGEKI_EVENT.ITEM_EVENT, Archive.ItemEventId);
                Plays(episode.Kind == EpisodeKind.Item ? eCHARAGEKI.ITEM_EVENT : eCHARAGEKI.NORMAL_DRAMA, "金のしおりで解放する");
                row.requiringItemCount = BookmarksForAStory;
                break;
        }
        if (episode.Play.Folder == "extra")
        {
            row.extraStoryId = episode.Play.Number;
            // Falls as the number rises: episode 1 gets 99, episode 2 gets 98.
            row.priority = 100 - episode.Number;
            row.thumbnailImagePath = Archive.SceneOf(episode);
        }
        // Chains to the episode that directly follows in the play; the last one gets 0.
        if (episode.Kind is EpisodeKind.Before or EpisodeKind.After)
            row.nextDramaId = episode.Play.Episodes.ElementAtOrDefault(episode.Play.Episodes.IndexOf(episode) + 1)?.Id ?? 0;
        return row;
    }

    public void Examine(Check check)
    {
        // Made a list once because the rule below searches it again for each drama ending in
        // "::After". Its partner must share both eventType and eventId, since ids of event quests
        // and main quests are told apart by the type.
        var dramas = check.Data.Rows<KvMasterDrama>().ToList();
        check.Pictures<KvMasterDrama>(x => [x.thumbnailImagePath]);
        foreach (var assets in check.Data.Rows<KvMasterDramaAssets>()) check.NeedFile(assets, "bundles/" + assets.assetName);

        // Without one, the area of the quest could never be read to its end.
        check.Every<KvMasterDrama>("a story before its quest", drama => !drama.type.EndsWith("::After")
            || dramas.Exists(x => x.type.EndsWith("::Before") && (x.eventType, x.eventId) == (drama.eventType, drama.eventId)));
    }
}
