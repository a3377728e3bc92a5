namespace Troupe.Client;

/// <summary>
/// The home screen: the idols of the home deck, and the ways to everything else. On its way in it lets the day's welcome play, whose
/// screens come back here; then it loads, and once it shows it opens the dialogs that are due and asks what is new for its badges.
/// </summary>
public partial class KvScreenMyPage : Component
{
    /// <summary>The next visit is the first one since the title: it begins with all that has to be told.</summary>
    internal static bool s_IS_FIRST_VISIT = true;

    [Set] public KvScreen screen;

    /// <summary>Each gets the picture of the room.</summary>
    [Set] public List<Image> backgrounds;

    [Set] public SceneObject headerParent, gloabalBannerParent;
    [Set] public KvScreenTutorialMypage tutorialMypage;

    /// <summary>Shows until the badges are known.</summary>
    [Set] public SceneObject connectingAnimObject;

    /// <summary>How partners slide in and out.</summary>
    public List<KvScreenMyPageTemplateCutinAnimParam> paramCutinAnimParamList = [], paramCutinReverseAnimParamList = [];

    /// <summary>How bubbles pop up and close, and how they move when their voice begins and ends.</summary>
    public List<KvScreenMyPageTemplateSerifAnimParam> paramSerifAnimParamList = [], paramSerifReverseAnimParamList = [],
        paramVoicePlayAnimParamList = [], paramVoiceEndAnimParamList = [];

    public int paramSerifFontSize = 50;
    public float paramSerifFontLineSpacing = 0.5f;

    /// <summary>Seconds of silence before the first voice, after a single line, and between the lines of a talk.</summary>
    public float paramPlayFirstDelayTime = 0.3f, paramPlaySpeakDelayTime = 1, paramPlayTalkDelayTime = 0.1f;

    /// <summary>The highest number that a badge shows.</summary>
    public int paramMaxInfoDisplayNum = 99;

    private readonly KvMyPageBgmPlayer bgmPlayer = new();

    public static KvScreenMyPage? I { get; private set; }

    public static void ResetFirstVisitFlag() => s_IS_FIRST_VISIT = true;

    protected override void OnCreated()
    {
        I = this;
        KvLoadingManager.SetLoadingProcessOnAwake(Load, callOnlyOnce: false);
    }

    protected override void OnStarted()
    {
        bool isInTutorial = KvTutorialManager.IsInTutorial();
        bgmPlayer.PlayBGM();
        WireButtons();
        btnZizEra.Object.Active = !isInTutorial && KvScreenZorviWay.IsReleased();
        CreateCharaList();
        tutorialMypage.TutorialCheck();
        KvScreenMenu.SetLatestVoiceDramaStartAt(responseMyDesk.latestVoiceDramaStartAt);
        if (!isInTutorial) CreateDialogDisplayedAfterTransition();
        ReqApiDelayed();
        if (!isInTutorial) KvTextureGC.AllCollect(Object.Name);
    }

    protected override void OnFrame()
    {
        if (Input.PointerPressed()) pressPosition = Input.PointerPosition;
        UpdateList();
        if (Input.PointerReleased()) ReleaseButtons();

        var coefficients = KvAPICacheData.GetQuestCoefficientsCache();
        if (KvTutorialManager.IsInTutorial() || coefficients.GetData() is null || !coefficients.NeedToUpdate()) return;
        coefficients.ResetData();
        SetProducingIcon();
    }

    protected override void OnDestroyed()
    {
        preLoadingProcess?.Abort();
        KvUIAudioPlayer.UnloadAllVoice();
        foreach (var card in myDeskCards) KvDef.GetCardCostumeFromUserCard(card).UnloadAllSprites();
        KvDef.UnloadMypageSprite();
        if (ReferenceEquals(I, this)) I = null;
    }
}
