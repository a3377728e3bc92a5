/*
 * Holds the schedule and pictures of an event with two rounds of voting, first for the motif and
 * then for the cast. The Has and Is methods each compare one stored time with the client's clock
 * through Reached, so their answers change as time passes and nothing is remembered between calls.
 * Phase combines them into the key that GetCurrentTitle appends to the title. Each picture has a
 * cache that its getter creates on the first request and its unload method releases.
 */
namespace Troupe.Client;

/// <summary>
/// An event in which the players vote for a story and then for its cast. Each of its times counts as reached in its very
/// second.
/// </summary>
public class KvMasterDramaOnStage : KvMasterData
{
    public string title = "";
    public int motifVoteItemId, castVoteItemId;
    public string motifLogoImagePath = "", castLogoImagePath = "", motifBackgroundImagePath = "", castBackgroundImagePath = "";
    public int motifShareMessageId, castShareMessageId, motifRelatedMarathonId, castRelatedMarathonId;

    /// <summary>A time of 0 for the interim result means that there is none.</summary>
    public long motifOpenAt, motifVoteStartAt, motifMidAggregateAt, motifMidResultOpenAt;

    public long motifLastAggregateAt, motifLastResultOpenAt, motifEndAt;
    public long castOpenAt, castVoteStartAt, castMidAggregateAt, castMidResultOpenAt;
    public long castLastAggregateAt, castLastResultOpenAt, castEndAt;

    /// <summary>
    /// Null until the matching getter first runs. The path is read only at that moment, so a later
    /// change to the path field does not reach a cache that already exists.
    /// </summary>
    private KvSpriteCache? motifLogo, castLogo, motifBackground, castBackground;

    /// <summary>
    /// The comparison includes the second itself. A time of 0 converts to the start of 1970 and so
    /// counts as reached, which is why a time that may be absent needs its own test for 0.
    /// </summary>
    private static bool Reached(long time) => KvDef.ConvertUnixTimeToUTC(time) <= KvDef.CurrentClientDateTime();

    public bool IsOpenMotif() => Reached(motifOpenAt);
    public bool HasStartedMotifVote() => Reached(motifVoteStartAt);
    /// <summary>
    /// Without the test for 0, an event that has no interim result would report one as open from
    /// the start.
    /// </summary>
    public bool HasStartedMotifVoteMidResult() => motifMidResultOpenAt != 0 && Reached(motifMidResultOpenAt);
    public bool HasStartedMotifVoteResultAggregate() => Reached(motifLastAggregateAt);
    public bool HasStartedMotifVoteResult() => Reached(motifLastResultOpenAt);
    public bool HasEndedMotifVote() => Reached(motifEndAt);
    public bool IsOpenCast() => Reached(castOpenAt);
    public bool HasStartedCastVote() => Reached(castVoteStartAt);
    public bool HasStartedCastVoteMidResult() => castMidResultOpenAt != 0 && Reached(castMidResultOpenAt);
    public bool HasStartedCastVoteResultAggregate() => Reached(castLastAggregateAt);
    public bool HasStartedCastVoteResult() => Reached(castLastResultOpenAt);
    public bool HasEndedCastVote() => Reached(castEndAt);

    /// <summary>The key of the running phase, under which the event's help is shown once.</summary>
    public string GetCurrentTitle() => $"{title}_{Phase()}";

    /// <summary>
    /// The cast round is asked first, so it wins if the rounds overlap. With a motif vote from 100
    /// to 200 and a cast vote from 300 to 400, second 50 gives keyId, 150 gives "100", 200 gives an
    /// empty string, 300 gives "300" and 400 an empty string again.
    /// </summary>
    private string Phase()
    {
        if (HasStartedCastVote() && !HasEndedCastVote()) return castVoteStartAt.ToString();
        if (HasStartedMotifVote() && !HasEndedMotifVote()) return motifVoteStartAt.ToString();
        return HasStartedMotifVote() ? "" : keyId.ToString();
    }

    /// <summary>
    /// Voting closes, for display, when the last count begins, not at motifEndAt. The result is
    /// local time, unlike the UTC that Reached compares.
    /// </summary>
    public DateTime GetMotifVoteClosingTime() => KvDef.ConvertUnixTimeToLocalTime(motifLastAggregateAt);

    public DateTime GetCastVoteClosingTime() => KvDef.ConvertUnixTimeToLocalTime(castLastAggregateAt);

    public DateTime GetCurrentClinetDataTime() => KvDef.CurrentClientDateTime();

    public DateTime ConvertUnixTimeToUTC(long seconds) => KvDef.ConvertUnixTimeToUTC(seconds);

    public DateTime ConvertUnixTimeToLocalTime(long seconds) => KvDef.ConvertUnixTimeToLocalTime(seconds);

    public void GetSpriteMotifLogo(Action<Sprite?> callback) =>
        (motifLogo ??= new KvSpriteCache(motifLogoImagePath, true)).GetAsync(callback);

    public void GetSpriteCastLogo(Action<Sprite?> callback) =>
        (castLogo ??= new KvSpriteCache(castLogoImagePath, true)).GetAsync(callback);

    public void GetSpriteMotifbackground(Action<Sprite?> callback) =>
        (motifBackground ??= new KvSpriteCache(motifBackgroundImagePath, true)).GetAsync(callback);

    public void GetSpriteCastBackground(Action<Sprite?> callback) =>
        (castBackground ??= new KvSpriteCache(castBackgroundImagePath, true)).GetAsync(callback);

    public void UnloadSpriteMotifLogo() => motifLogo?.Unload();

    public void UnloadSpriteCastLogo() => castLogo?.Unload();

    public void UnloadSpriteMotifBackground() => motifBackground?.Unload();

    public void UnloadSpriteCastBackground() => castBackground?.Unload();

    /// <summary>
    /// Pictures that were never requested have no cache and are skipped, so this can be called
    /// whatever was shown.
    /// </summary>
    public void UnloadAll()
    {
        UnloadSpriteCastBackground();
        UnloadSpriteCastLogo();
        UnloadSpriteMotifBackground();
        UnloadSpriteMotifLogo();
    }
}
