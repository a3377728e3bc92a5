/*
 * Looks up stories of each kind in the archive, releases some with items, reads them and checks
 * what the lists show afterwards. Most scenarios go in through OpenShelves, which prepares a new
 * player with read episodes and bookmarks on the server and then opens the archive. OnTheWay comes
 * from home instead, and RunningEvent and NewIdols open their screen or dialog directly with
 * static input.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World.Stories;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>Finding stories again, opening them with items, and voice dramas.</summary>
internal static class ShelfScenarios
{
    /// <summary>
    /// Reading alone does not open what follows: at the end the list still asks for 「回らない羽根」 to be
    /// cleared.
    /// </summary>
    public static void MainStory(Driver game) => game.OpenShelves().Picture("Kinds")
        .Tap("mainStory").Picture("Chapters").Tap("buttonSelectChapter").Picture("Episodes")
        .Tap("storyDetailButton").Picture("Info").Back()
        .Tap("prev").Wait(0.3).Tap("回らない羽根").Picture("Voices").Tap("withVoiceButton").Read(4).Picture("Story").SkipStory()
        .Expect("「回らない羽根」をクリアする");

    /// <summary>Who reads on the way to a quest comes back to that way.</summary>
    public static void OnTheWay(Driver game) => game.Start(prepare: server => server.ReadEpisodes(1))
        .Tap("btnProduce", "mainStoryButton", "buttonGoToStory").CloseDialogs()
        .Tap("episodeButton", "withVoiceButton").SkipStory().Back().Expect("buttonGoToNext");

    /// <summary>
    /// The reward's dialog has to be closed before the list is checked for its next condition,
    /// trust level 9.
    /// </summary>
    public static void Memories(Driver game) => game.OpenShelves().Tap("idolMemory").Picture("Units")
        .Tap("buttonSelectUnit").Picture("Idols").Tap("episodeButton[1]").Read(3).Picture("Story").SkipStory()
        .Expect("銀のしおり×1").Picture("Reward").CloseDialogs().Expect("信頼度をレベル9にする");

    /// <summary>
    /// The offer pictured as Short is only looked at and left, before the other story is released,
    /// so it is seen with all three bookmarks still in hand.
    /// </summary>
    public static void Special(Driver game) => game.OpenShelves().Tap("specialStory").Picture("Locked")
        .Tap("unlockButton[1]").Picture("Short").Back()
        .Tap("unlockButton[0]").Picture("Release").Tap("buttonOK").Expect("NEW")
        .Tap("冷蔵庫のプリン").SkipStory().Expect("金のしおり×1").Back().Expect("imageMemorialCard").Rest().Picture("Memorial")
        .CloseDialogs().Tap("next").Wait(0.3);

    /// <summary>
    /// A release brings up NEW, as Special checks; once the episode is read, no such mark may
    /// remain. The title 値切る海賊 shows that the list is back before that is judged.
    /// </summary>
    public static void Event(Driver game) =>
        game.OpenShelves().Tap("eventStory").Picture("Events")
        .Tap("KvScreenEventStorySelectItem[1] > button").Tap("unlockButton", "buttonOK").Picture("Episodes")
        .Tap("海賊、募集中").SkipStory().Expect("値切る海賊").ExpectNo("NEW");

    /// <summary>While an event runs, its next episode keeps its title to itself.</summary>
    public static void RunningEvent(Driver game) => game
        .Start(prepare: server => server.Player.ReadDramas.AddRange(server.Rows<KvMasterDrama>()
            .Where(x => x.title is "先頭はくらげ" or "着いたところは港").Select(x => (int)x.keyId)))
        .Open(EVENT_STORY_EPISODE_SELECT, () => KvScreenEventStoryEpisodeSelect.SetInputParam(null, null, 101, MY_PAGE))
        .Expect("イベントのお仕事を進める").ExpectNo("水の音の地図").ExpectNo("unlockButton");

    /// <summary>
    /// 00:02 proves that the clock runs. After the drag, no time from 00:00 to 00:09 may show, so
    /// 00:14 would pass and 00:07 would not; the short limit keeps plain playing on from satisfying
    /// this.
    /// </summary>
    public static void VoiceDrama(Driver game) => game.OpenShelves().Tap("voiceDrama").Picture("List")
        .Tap("reqDialogButton[0]", "playButton").Expect("00:02/").Drag("knob", 400, 0).Wait(1).ExpectNo("00:0", 0.1).Picture("Playing")
        .Tap("playButton");

    /// <summary>
    /// Range takes a start and a count, so these are the seven idols 6 to 12.
    /// </summary>
    public static void NewIdols(Driver game) => game.Start()
        .Open(RELEASED_FIRST_STORY, () => KvDialogReleasedStoryBase.SetInputParams([.. Enumerable.Range(6, 7)], null))
        .Picture("Seven").CloseDialogs()
        .Open(RELEASED_FIRST_STORY, () => KvDialogReleasedStoryBase.SetInputParams([3, 2], null)).Picture("Two").Tap("buttonToStory")
            .CloseDialogs();

    /// <summary>The first episodes of the main story have played.</summary>
    internal static void ReadEpisodes(this Backstage server, int count)
    {
        // Ends each drama through Stories, as the server's own handling does, where RunningEvent
        // only writes the ids into ReadDramas. Take follows the order of the rows and stops
        // quietly if there are fewer than count.
        foreach (var drama in server.Rows<KvMasterDrama>().Where(x => x.eventType == "Main::Quest").Take(count))
            server.Get<Stories>().End(server.Visit, new() { drama_id = (int)drama.keyId });
    }

    /// <summary>A player who has read the first area and one episode more, and holds three bookmarks.</summary>
    internal static Driver OpenShelves(this Driver game) => game.Start(Who.New, prepare: server =>
    {
        server.ReadEpisodes(5);
        server.Player.AddItem(Archive.Bookmark, 3);
    }).Open(STORY_FILE).CloseDialogs();
}
