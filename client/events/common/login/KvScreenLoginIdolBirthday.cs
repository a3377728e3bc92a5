namespace Troupe.Client;

/// <summary>
/// One birthday: a present that the player opens by pulling down, with the idol's thanks inside; or a movie. The screen opens again
/// for each further birthday of the day.
/// </summary>
public class KvScreenLoginIdolBirthday : Component
{
    public enum eANIM_STATE { START, WAIT_FLICK, MAIN, END, LEAVE }

    private const string c_START_ANIM_NAME = "birthday_login_bonus_start", c_MAIN_ANIM_NAME = "birthday_login_bonus";
    private const string c_CAKE_FOLDER = "99_System/01_UI/01_Idol/02_Unit/";
    private const float c_FLICK_TOLERANCE_Y = -3;

    /// <summary>Those that are still to be shown.</summary>
    [OfPlayer] private static Queue<KvResponseLoginBonuses> s_BIRTHDAY_LIST = [];

    [Set] public KvScreen thisScreen;
    [Set] public KvButtonFast tapScreen;
    [Set] public Image bgImage;
    [Set] public KvScreenLoginBirthdayAnimView animView;

    private KvResponseLoginBonuses current = new();
    private KvMasterCharacter? masterCharacter;
    private KvSpriteCache? cakeSpriteCache;
    private Vector2 clickStartPosition;

    public eANIM_STATE animState { get; private set; }

    private bool IsMovie => current.moviePath.Length > 0;

    /// <summary>
    /// Takes the birthdays among the day's bonuses. A memorial card that they bring is on its shelf already, so the way there is marked at
    /// once: the player may leave before the birthday shows.
    /// </summary>
    public static void SetInputParameter(List<KvResponseLoginBonuses> pBonuses)
    {
        s_BIRTHDAY_LIST = new(pBonuses.Where(bonus => bonus.type == KvResponseLoginBonuses.c_BIRTHDAY));
        if (s_BIRTHDAY_LIST.SelectMany(birthday => birthday.receivedItems)
            .Any(item => KvDef.SearchItemMajorTypeEnum(item.itemType) == KvDef.eMAJOR_ITEM.MEMORIAL_CARD))
            KvScreenMemorialCardGroup.SetBadge(true);
    }

    public static bool IsExistLoginBonus() => s_BIRTHDAY_LIST.Count > 0;

    protected override void OnCreated()
    {
        if (IsExistLoginBonus()) current = s_BIRTHDAY_LIST.Dequeue();
        masterCharacter = KvMasterManager.GetMasterData<KvMasterCharacter>().GetValueOrDefault(current.characterId);
        KvLoadCounter.LoadOnAwake(this, Load);
    }

    private void Load(KvLoadCounter loads)
    {
        if (IsMovie) return;
        Action<Sprite?> Into(Image image) => loads.Add(image.Expect());
        current.LoadBackGround(Into(bgImage));
        current.LoadCharacterImageSprite(Into(animView.standingImage));
        current.LoadCardImageSprite(Into(animView.cardImage));
        current.LoadBirthdayImageSprite(Into(animView.charaNameImage));
        current.LoadLoginBonusVoice(loads.Add(), Object.Name);
        cakeSpriteCache = new(c_CAKE_FOLDER + (masterCharacter is { unitId: > 0 and var unit } ? $"{unit:00}/cake.png" : "cake.png"), true);
        cakeSpriteCache.GetAsync(Into(animView.cakeImage));
        if (current.receivedItems is [var reward, ..])
            KvItemThumbnail.LoadSprite(reward.itemId, reward.itemType, Into(animView.rewardImage));
    }

    protected override void OnStarted()
    {
        thisScreen.OnBackKeyPressed(() => { });
        if (IsMovie)
        {
            bgImage.Color = Color.Black;
            KvDialogMoviePlayer.SetUrl(current.moviePath);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MOVIE_PLAYER, closeCallback: () => animState = eANIM_STATE.LEAVE);
            return;
        }
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0004_LOGBO, true, 0,
            0.3f);
        tapScreen.OnClickDown(() => clickStartPosition = Input.PointerPosition);
        tapScreen.OnClickUp(CbRelease);
        animView.Object.Active = true;
        animView.SetData(current, masterCharacter);
        animView.Play(() => animState = eANIM_STATE.WAIT_FLICK, c_START_ANIM_NAME);
    }

    protected override void OnFrame()
    {
        // Asked for until it is granted: a request is dropped while a fade runs.
        if (animState == eANIM_STATE.LEAVE)
            KvUIManager.ReqScreen(KvScreenLoginBonus.GetNextScreen());
    }

    protected override void OnDestroyed()
    {
        current.Unload();
        cakeSpriteCache?.Unload();
    }

    private void CbRelease()
    {
        if (animState == eANIM_STATE.WAIT_FLICK && Input.PointerPosition.Y - clickStartPosition.Y <= c_FLICK_TOLERANCE_Y)
        {
            animState = eANIM_STATE.MAIN;
            animView.Play(() => animState = eANIM_STATE.END, c_MAIN_ANIM_NAME);
        }
        else if (animState == eANIM_STATE.END)
        {
            KvUIAudioPlayer.StopVoice(0);
            KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
            animState = eANIM_STATE.LEAVE;
        }
    }
}
