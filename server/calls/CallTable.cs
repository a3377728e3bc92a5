/*
 * Maps each kind of call to the method that carries it out. The constructor builds the rule
 * objects, hands the same instances to those that depend on them, and registers their methods
 * through the OfDevice and OfPlayer helpers. These wrap a typed method into one from JSON to JSON,
 * so that whoever looks a kind up through the indexer needs to know neither the request's nor the
 * answer's type. The table is filled only during construction and only read afterwards.
 */
using Troupe.Client;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Server;

/// <summary>
/// All that the server really does, at a glance. Every other kind of <see cref="KvAPIDef"/> answers an empty record.
/// </summary>
internal sealed class CallTable
{
    /// <summary>
    /// Being an OfPlayer call, even a kind that is not in the table needs a player who is logged
    /// in.
    /// </summary>
    private static readonly Call Nothing = new Call.OfPlayer((_, _) => "{}");

    /// <summary>
    /// Filled with Add, which throws on a kind that is already there, so a double registration
    /// fails at construction.
    /// </summary>
    private readonly Dictionary<KvAPIDef.eAPITYPE, Call> calls = [];

    public CallTable(GameData data, Accounts accounts, Resources resources, Home home)
    {
        // These three come first because several of the classes below take them, and all are to
        // work with the same instances.
        var levels = new Levels(data);
        var stamina = new Stamina(levels);
        var collection = new Collection(data);

        // Accounts. CHECK_CHANGE_SERVER and SECRET come before all keys: ApiEndpoint answers them.
        OfDevice<KvRequestSignUp>(SIGN_UP, accounts.SignUp);
        OfDevice<KvRequestGeneric>(LOGIN, accounts.Login);
        OfDevice<KvRequestTransfer>(TRANSFER, accounts.Transfer);
        // The answer holds the transfer code, so it is not kept. Carrying the call out again is
        // harmless to the caller: it issues a new code that replaces the one before.
        OfPlayer<KvRequestIssueTransferCode>(ISSUE_TRANSFER_CODE, accounts.IssueTransferCode, keepsAnswer: false);

        // Downloads
        OfPlayer(RESOURCE, resources.Sets);
        OfPlayer(RESOURCEP, resources.Password);
        OfPlayer(ASSET_BASE_URL_GET, resources.Assets);
        OfPlayer(DEFAULT_LIVE_SETTING, resources.LiveSettings);
        OfPlayer(MOVIE_LIVE_STREAMING, resources.Programme);

        // The player's tables
        var cards = new Cards(data, collection, levels);
        OfPlayer(GET_CARDS, cards.List);
        OfPlayer<KvRequestCardDetail>(GET_CARD, cards.Detail);
        OfPlayer<KvRequestChangeCostume>(CHANGE_COSTUME, cards.ChangeCostume);
        OfPlayer<KvRequestUseLimitBreakItem>(USE_LIMIT_BREAK_ITEM, cards.BreakLimit);
        OfPlayer(GET_CHARACTERS, cards.Idols);
        OfPlayer(CHARACTER_FRIENDSHIP_GET_ALL, cards.Bonds);
        OfPlayer<KvRequestUseGiftItem>(USE_GIFT_ITEM, cards.GiveGift);

        var decks = new Decks(data);
        OfPlayer(DECK_GET, decks.List);
        OfPlayer<KvRequestDeckEdit>(DECK_EDIT, decks.Edit);

        // Takes the same stamina as the lives further down.
        var items = new Items(data, collection, stamina);
        OfPlayer(GET_ITEMS, items.List);
        OfPlayer(GET_POINTS, items.Points);
        OfPlayer<KvRequestUseItem>(USE_ITEM, items.Use);
        OfPlayer(RECOVERY_AP, items.RefillAp);
        OfPlayer(RECOVERY_LP, items.RefillLp);
        OfPlayer(PRESENT_LIST, items.Presents);
        OfPlayer<KvRequestReceivePresent>(PRESENT_RECEIVE, items.Receive);

        // Home, profile, tutorial
        OfPlayer(MYDESK, home.Desk);
        OfPlayer(BANNERS, home.Banners);
        OfPlayer(QUESTS, home.Quests);
        OfPlayer(TUTORIAL_GET, home.Tutorial);
        OfPlayer<KvRequestTutorialUpdate>(TUTORIAL_PUT, home.SetTutorial);
        OfPlayer<KvRequestTutorialUserRegistration>(TUTORIAL_USER_REGISTRATION, home.EndTutorial);

        var profile = new Profile(levels);
        OfPlayer<KvRequestUpdateUserInfo>(UPDATE_PRODUCER_INFO, profile.Update);
        OfPlayer<KvRequestRegisterAdvertisingId>(REGITER_ADVERTISING_ID, profile.TakeAdvertisingId);
        OfPlayer(IDENTITY_VERIFICATION, profile.Identity);
        OfPlayer(PLEKO_TOKENS_GET, profile.HasPlatformToken);
        OfPlayer(PLEKO_TOKENS_PUT, profile.IssuePlatformToken);

        // Songs and lives
        var songs = new Songs(data);
        OfPlayer<KvRequestSongAll>(SONG_GET, songs.List);

        // Needs the decks made above, so it has to stay below them.
        var lives = new Lives(data, decks, levels, stamina);
        OfPlayer<KvRequestLiveStarting>(LIVE_STARTING, lives.StartMain);
        // The tutorial's kinds share the methods of the main live, so a change to StartMain,
        // DropMain or EndMain reaches both.
        OfPlayer<KvRequestLiveStarting>(TUTORIAL_LIVE_STARTING, lives.StartMain);
        OfPlayer<KvRequestZorviLiveStarting>(ZORVI_LIVE_START, lives.StartAgency);
        OfPlayer<KvRequestMVStarting>(MV_STARTING, lives.StartVideo);
        OfPlayer(LIVE_RESUME, lives.Resume);
        OfPlayer(WORK_CANCEL, lives.DropMain);
        OfPlayer(TUTORIAL_WORK_CANCEL, lives.DropMain);
        OfPlayer(ZORVI_LIVE_DELETE, lives.DropAgency);
        OfPlayer<KvRequestLiveEnding>(LIVE_ENDING, lives.EndMain);
        OfPlayer<KvRequestLiveEnding>(TUTORIAL_LIVE_ENDING, lives.EndMain);
        OfPlayer<KvRequestLiveEnding>(ZORVI_LIVE_END, lives.EndAgency);
    }

    /// <summary>
    /// Never fails on an unregistered kind; it falls back to Nothing.
    /// </summary>
    public Call this[KvAPIDef.eAPITYPE kind] => calls.GetValueOrDefault(kind, Nothing);

    /// <summary>
    /// The body is read anew at each call, before the method runs, so an unreadable one is refused
    /// by Call.Read and changes nothing.
    /// </summary>
    private void OfDevice<TRequest>(KvAPIDef.eAPITYPE kind, Func<Caller, TRequest, object> run) where TRequest : new() =>
        calls.Add(kind, new Call.OfDevice((caller, json) => KvJson.Encode(run(caller, Call.Read<TRequest>(json)))));

    /// <summary>
    /// Pass false for keepsAnswer only where the call may be carried out a second time.
    /// </summary>
    private void OfPlayer<TRequest>(KvAPIDef.eAPITYPE kind, Func<Visit, TRequest, object> run, bool keepsAnswer = true)
        where TRequest : new() =>
        calls.Add(kind, new Call.OfPlayer((visit, json) => KvJson.Encode(run(visit, Call.Read<TRequest>(json))), keepsAnswer));

    /// <summary>
    /// For calls without parameters: the body is ignored, so not even a malformed one is refused,
    /// and the answer is always marked as one to keep.
    /// </summary>
    private void OfPlayer(KvAPIDef.eAPITYPE kind, Func<Visit, object> run) =>
        calls.Add(kind, new Call.OfPlayer((visit, _) => KvJson.Encode(run(visit))));
}
