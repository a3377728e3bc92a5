/*
 * Covers choosing a song and a guest: filters, the ring of songs with its preview, campaign marks,
 * and the order of the guests. Some tests go through the screens and leave and reopen them,
 * because the choice, the filters and the sort order must outlive a visit. Others call the filter
 * builder or the static Rank, Sort and Filter of KvScreenFriendSelect directly on hand-made lists.
 * Caches such as the one for the live's conditions have to be set before the code that reads them
 * runs.
 */
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.ZrDef.eDIFFICULTY;
using Marks = Troupe.Client.KvSongSetMissionFilter.FilterFlags;
using Videos = Troupe.Client.KvSongSetMvFilter.FilterFlags;

namespace Troupe.Tests.LiveTests;

public class SongSelectTests : GameTest
{
    private static KvMusicSelect Carousel => KvMusicSelect.I!;

    [Fact]
    public void A_song_passes_when_it_meets_every_kind_of_condition_and_any_choice_within_one()
    {
        Driver.Start();
        // Each song carries one mark of its own, so the ids that are left tell which condition let
        // them pass.
        KvSongSet[] songs = [new(2) { bIsPickup = true }, new(3) { bIsMvPlayable = true }, new(4) { pCampaignTargetDifficultyList = [0] }];
        // Song 3 becomes the assigned one, which the AssignedSong case relies on.
        KvAPICacheData.GetZorviLiveCache().SetAssignedSong(3);
        (KvSongSetFilterBuilder Conditions, int[] Left)[] cases =
        [
            (new(), [2, 3, 4]),
            (new() { FilterUnitIds = [3, 1] }, [2, 4]),
            (new() { FilterUnitIds = [999] }, [2, 3, 4]),
            (new() { FilterDiscographyIds = [2] }, [3]),
            (new() { MvFilterFlags = Videos.NotPlayable }, [2, 4]),
            (new() { MvFilterFlags = Videos.Playable | Videos.NotPlayable }, [2, 3, 4]),
            (new() { MissionFilterFlags = Marks.AssignedSong | Marks.PickUp }, [2, 3]),
            (new() { MissionFilterFlags = Marks.Campaign | Marks.PickUp, FilterUnitIds = [2, 3] }, [4]),
        ];
        // Choices of one kind add up and kinds narrow each other: Campaign or PickUp leaves 2 and
        // 4, and units 2 and 3 then leave only 4. The unknown unit 999 counts as no condition, and
        // so do both video flags together.
        Assert.All(cases, x => Assert.Equal(x.Left, songs.Where(x.Conditions.Build().Match).Select(song => song.sSongID)));
    }

    [Fact]
    public void The_preview_follows_the_ring_and_the_choice_outlives_the_screen()
    {
        Driver.Start().OpenAgency().Tap("buttonNext", "regular");
        Driver.Touch("songs");
        // One notch of the wheel moves the ring one song on, from 2 to 3. The wait gives ring and
        // preview time to settle.
        Input.InjectWheel(new(0, -1));
        Driver.Wait(1);
        // The cue id of a preview equals the song's id, so both numbers have to be 3.
        Assert.Equal((3, 3), (Carousel.GetCurrentSong()!.sSongID, KvUIAudioPlayer.GetCurrentBgmCueId()));

        Driver.Back().OpenAgency().Wait(1);
        Assert.Equal((3, 3), (Carousel.GetCurrentSong()!.sSongID, KvUIAudioPlayer.GetCurrentBgmCueId()));
        Assert.Equal(KvPlayType.CreateDifficulty(REGULAR), Carousel.GetCurrentPlayType());
    }

    [Fact]
    public void Conditions_that_leave_no_song_are_dropped_at_the_next_visit()
    {
        Driver.Start().OpenAgency().Tap("buttonFilter", "buttonFilterPickUp", "units > choice1", "buttonDecide");
        // Pick-up and the first unit have no song in common, so the ring is empty and there is no
        // current song.
        Assert.Null(Carousel.GetCurrentSong());
        Driver.Back().OpenAgency().Expect("buttonNext");
        // The conditions live in a static cache that outlasts the screen; without this reset each
        // later visit would be empty as well.
        Assert.Null(KvParamCache.MusicSelectFilterBuilderForZorviLive.FilterUnitIds);
    }

    [Fact]
    public void A_campaign_for_all_songs_ends_the_list_even_when_it_is_over()
    {
        Driver.Start().OpenAgency();
        var song = Carousel.GetCurrentSong()!;
        long now = KvDef.GetCurrentClientTime();
        // Marks that are already there would mix with those of the entries below.
        song.pCampaignTargetDifficultyList.Clear();
        // PRO still runs and is taken, while REGULAR ends exactly now and counts as over. The
        // third entry names no song, so it is for all songs and ends the reading although it is
        // over too; DEBUT after it is never reached.
        Carousel.SetCampaignPickupSongDifficulties(
            [Entry(PRO, now + 60), Entry(REGULAR, now), new() { endAt = now }, Entry(DEBUT, now + 60)]);
        Assert.Equal([(int)PRO], song.pCampaignTargetDifficultyList);

        KvResponsePickupSongDifficulties Entry(ZrDef.eDIFFICULTY chart, long end) =>
            new() { songId = song.sSongID, songDifficultyId = song.pDifficulties[chart].pMaster!.id, endAt = end };
    }

    [Fact]
    public void Guests_stay_filtered_and_in_the_order_that_was_asked_for_at_the_next_visit()
    {
        Driver.Start(Who.Veteran).OpenAgency().Download().Tap("buttonLive");
        // The count per group and the name of the first guest serve as a fingerprint of the list.
        var all = Guests();
        Driver.Tap("sort", "friends", "buttonDecide");
        Assert.Equal(all.Item2, Guests().Item2);
        Driver.Tap("sort", "friends", "helpers", "fans", "buttonDecide");
        var chosen = Guests();
        // Without a visible difference, the comparison after coming back would prove nothing.
        Assert.NotEqual(all, chosen);
        Driver.Back().Tap("buttonLive");
        Assert.Equal(chosen, Guests());
        Driver.Tap("sort", "buttonReset", "buttonDecide").Back().Tap("buttonLive");
        Assert.Equal(all, Guests());

        (int, string) Guests() => (KvScreenFriendSelect.I!.scrollList.itemNumPerGroup,
            Driver.Find("KvScreenFriendSelectScrollItem[0]").Get<KvScreenFriendSelectScrollItem>()!.textPlayerName.Content);
    }

    [Fact]
    public void Guests_are_ranked_by_friendship_before_strength_and_one_with_an_unknown_card_is_still_listed()
    {
        Driver.Start();
        // Two cards of different idols, so that the condition set next favours just one of them.
        var cards = KvMasterManager.GetMasterData<KvMasterCard>().Values.DistinctBy(card => card.characterId).Take(2).ToList();
        KvAPICacheData.GetZorviLiveCache().SetZorviLiveConditions([cards[1].characterId]);
        var ranked = KvScreenFriendSelect.Rank(new()
        {
            friends = [Guest(1, -1, 1), Guest(2, cards[0].keyId, 30), Guest(3, cards[1].keyId, 1)],
            supporters = [Guest(4, cards[1].keyId, 40)],
        });
        // Guest 3 leads at level 1 because her card's idol meets the condition. Guest 1 has an
        // unknown card and comes last among the friends, yet still before supporter 4 with level
        // 40.
        Assert.Equal([3u, 2, 1, 4], ranked.Select(guest => guest.pFriendInfo.id));
        var strongest = KvScreenFriendSelect.Sort(ranked, KvScreenFriendSelect.eSORT.TOTAL, true);
        var friends = KvScreenFriendSelect.Filter(strongest, KvScreenFriendSelect.eFILTER.CLASS_FRIEND);
        // Sorted by strength, level 30 goes before level 1, and the unknown card ranks lowest but
        // stays in the list.
        Assert.Equal([2u, 3, 1], friends.Select(guest => guest.pFriendInfo.id));
        // Sorting by IDLE_ID must leave the list in the order it came in.
        Assert.Equal(strongest, KvScreenFriendSelect.Sort(strongest, KvScreenFriendSelect.eSORT.IDLE_ID, true));

        static KvResponseFriendInfo Guest(uint id, long card, int level) =>
            new() { id = id, centerCard = { cardId = (int)card, level = level } };
    }
}
