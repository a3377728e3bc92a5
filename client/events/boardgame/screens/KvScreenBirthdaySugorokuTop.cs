/*
 * Loads the player's current board-game state, fills a row for each board from it, and leads on to
 * the rewards, the rules and the custom memorial. OnCreated starts the request, and its answer
 * sets the fields that OnStarted reads, so OnStarted relies on the load being over. The one store
 * built here is passed by reference to the rows and the reward list, so they work on the same
 * state. The two pictures sit in caches that OnDestroyed unloads.
 */
using Kv.Sugoroku.Birthday;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe.Client;

/// <summary>The way into the board game: a row for each birthday idol's board. It fetches the store that the other screens share.</summary>
public class KvScreenBirthdaySugorokuTop : Component
{
    public const string c_DATA_FORMAT_PERIOD = "MM/dd HH:mm", c_BG_SPRITE_PATH = "99_System/01_UI/bg/bg_birthday_event_top.png";

    /// <summary>The room that the player came from last, which may be before a game on a board.</summary>
    [OfPlayer] private static KvScreenDef.eSCREENPATHTYPE s_entrance = MY_PAGE;

    [Set] private KvButtonFast rewardListButton, descriptionButton, shootingButton;
    [Set] private Image birthdayImage;
    [Set] private KvScrollList stageList;
    [Set] private Text periodText, customMemorialPeriodText;

    private DataStore dataStore = null!;
    private long endAt, customMemorialEndAt;
    private int userMemorialCustomCardId;
    private KvSpriteCache? bgSpriteCache, logoSpriteCache;

    private static string RuleType =>
        KvDescriptionSet.ConvertDiscriptionTypeToString(KvDescriptionSet.eDESCRIPTION_TYPE.BIRTHDAY_SUGOROKU_TOP);

    /// <summary>The key under which the first visit to a board game is remembered.</summary>
    public static string VisitKey(int birthdaySugorokuId) => $"{RuleType}::{birthdaySugorokuId}";

    protected override void OnCreated()
    {
        // Only these two are remembered, so coming back from a board or the reward list leaves the
        // way out as it was: from my page to a board and back here, the title still leads to my
        // page.
        if (KvUIManager.GetCurrentScreenPathType() is var from and (MY_PAGE or PRODUCE_SELECT)) s_entrance = from;
        Load();
    }

    private void Load() => KvLoadCounter.LoadOnAwake(this, loads =>
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.BIRTHDAY_SUGOROKU_CURRENT, loads.Add<KvResponseBirthdaySugoroku>(response =>
        {
            var game = response.user.birthdaySugoroku;
            var card = response.user.memorial.customCard;
            dataStore = new(game);
            endAt = game.playableEndAt;
            customMemorialEndAt = card.editableEndAt;
            userMemorialCustomCardId = card.id;
            bgSpriteCache = new(c_BG_SPRITE_PATH, true);
            bgSpriteCache.GetAsync(loads.Add<Sprite?>(sprite =>
            {
                if (sprite is not null) KvCommonBgManager.I?.ShowImageBackground(sprite);
            }));
            // The logo's path depends on the game's id, which only the answer tells, so this load
            // has to begin inside the callback.
            logoSpriteCache = new(KvMasterManager.GetMasterData<KvMasterBirthdaySugoroku>()[game.birthdaySugorokuId].logoImagePath, true);
            logoSpriteCache.GetAsync(loads.Add(birthdayImage.Expect(true)));
        })));

    protected override void OnStarted()
    {
        KvUIAudioPlayer.PlayBgmAfterLoading(
            KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0007_PROFILE, true, 0, KvSugorokuScreens.MusicFade);
        KvUIScreenTitle.Load(Object, KvLocalizeCode.c_BIRTHDAY__SUGOROKU_TOP_TITLE, () => KvUIManager.ReqScreen(s_entrance),
            KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.GAUGE_AND_STONE, null);
        KvGlobalMenu.Load(Object, null, null);

        int id = dataStore.BirthdaySugorokuId;
        rewardListButton.OnClickUp(() => KvSugorokuScreens.OpenRewardList(BIRTHDAY_SUGOROKU_TOP, dataStore, 0));
        descriptionButton.OnClickUp(() => KvDialogImageDescription.Open(RuleType, id));
        shootingButton.OnClickUp(() =>
        {
            KvCustomMemorialDomain.Initialize(userMemorialCustomCardId, true);
            KvUIManager.ReqScreen(CUSTOM_MEMORIAL);
        });
        periodText.Content = Until(endAt);
        customMemorialPeriodText.Content = Until(customMemorialEndAt);
        stageList.Fill<KvScreenBirthdaySugorokuTopListItem, SugorokuMap>([.. dataStore.GetSugorokuMaps()], (row, map) =>
        {
            // The row needs the closing time before SetData compares it with the clock; with its
            // field still at 0 the board would look closed.
            row.Initialize(dataStore, endAt);
            row.SetData(map);
        });

        // Later visits end here. The key holds the game's id, so another game counts as a first
        // visit again.
        if (!KvCheckWhetherFirstVisit.CheckIsFirstVisit(VisitKey(id))) return;
        KvScreenMemorialCardGroup.SetBadge(true);
        KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(VisitKey(id), RuleType, id);
    }

    protected override void OnDestroyed()
    {
        // The manager may be gone by now, and the caches are still null if the screen closes
        // before the answer has come.
        KvCommonBgManager.I?.HideImageBackground();
        bgSpriteCache?.Unload();
        logoSpriteCache?.Unload();
    }

    /// <summary>
    /// The invariant culture keeps the slash and colon of the pattern; another culture may put its
    /// own separators in their place.
    /// </summary>
    private static string Until(long time) => KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__EXPIRATION_DATE_FORMAT,
        KvDef.ConvertUnixTimeToLocalTime(time).ToString(c_DATA_FORMAT_PERIOD, System.Globalization.CultureInfo.InvariantCulture));
}
