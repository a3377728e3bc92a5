/*
 * Shows one idol of the unit and reports a click on her. InitializeAsync runs once and sets what
 * stays the same, such as names, picture and click handler. Show runs each week and refreshes
 * motivation, bond icon, feeling and colours. The owner then starts the slide, and enables the
 * button when the screen is visible.
 */
namespace Kv.Work;

/// <summary>One idol on offer: her picture, her motivation, and how she feels this week.</summary>
public class IdolSelectorViewIdol : Component
{
    private const float SlideHeight = 70, SlideSeconds = 0.4f;

    [Set] private Image idolImage;
    [Set] private Box idolBackgroundImage, idolFrameImage, feelingFrameImage;
    [Set] private KvButtonFast selectButton;
    [Set] private Text idolName, idolRomanName;
    [Set] private KvMotivationGauge motivationGauge;
    [Set] private SceneObject kizunaIcon;
    [Set] private KvFeelingIcons feelings;

    /// <summary>By the idol's element.</summary>
    [Set] private List<Color> defaultBackgroundColors = [];

    [Set] private Color defaultFrameColor = Color.White, feelingFrameColor = Color.White;

    private readonly Subject<Idol> selected = new();
    private Idol idol;
    private IWorkViewSettings workViewSettings;
    private IdolRequest.IdolFeeling feeling;
    /// <summary>
    /// Changed only in weeks with a request, so it may hold an older task's colour. It is read only
    /// for a special feeling, which implies a request this week.
    /// </summary>
    private Color requestedTaskColor;

    public bool Interactable
    {
        get => selectButton.interactable;
        set => selectButton.interactable = value;
    }

    public Observable<Idol> OnIdolSelectedAsObservable() => selected;

    public async ValueTask InitializeAsync(Idol idol, IWorkViewSettings workViewSettings, CancellationToken ct)
    {
        this.idol = idol;
        this.workViewSettings = workViewSettings;
        // The button stays off until IdolSelectorView enables it after its fade-in.
        Interactable = false;
        var character = idol.GetMaster();
        motivationGauge.Initialize();
        idolName.Content = character.name;
        idolRomanName.Content = character.nameRoman;
        selectButton.OnClickUp(() =>
        {
            // Tints ground, frame and glow in the wished task's colour before the pick is
            // published. The next Show paints the defaults again.
            if (feeling == IdolRequest.IdolFeeling.Special) Paint(requestedTaskColor, requestedTaskColor, requestedTaskColor);
            selected.OnNext(idol);
        });
        // Completes only when the standing picture's callback arrives, so the view is not shown
        // without it.
        await KvAwait.Done(done => character.GetSpriteStanding(idolImage.Expect(cbThen: done), false), ct);
    }

    public void Show(IWorkContext context)
    {
        Object.Active = true;
        feelings.Hide();
        // The element is used as an index, so element 0 takes the first colour and the list must
        // cover every element in use.
        Paint(defaultBackgroundColors[idol.GetMaster().element], defaultFrameColor, feelingFrameColor);
        motivationGauge.SetCurrentMotivation(context.MotivationOf(idol).Value);
        motivationGauge.SetUp(KvMotivationGauge.eMODE.NORMAL, 0);
        motivationGauge.Play();
        // Lit only if the run tracks friendship, a pair is available and this idol belongs to it.
        kizunaIcon.Active = context.SubContextRegistry.Find<IdolFriendshipContext>() is { } bonds
            && bonds.TryGetIdolFriendshipPerformanceAvailable(out var pair) && pair.Contains(idol);
        var request = context.FindRequest(idol);
        // An idol without a request counts as normal, which also clears last week's feeling.
        feeling = request?.Feeling ?? IdolRequest.IdolFeeling.Normal;
        feelingFrameImage.Object.Active = feeling == IdolRequest.IdolFeeling.Special;
        if (request is { Task: var task }) requestedTaskColor = workViewSettings.TaskMainColors[context.TaskList.FindIndex(task)];
    }

    public void Hide() => Object.Active = false;

    public void SlideIn(float delay)
    {
        var body = selectButton.Object.Parent!;
        // Lowered at once, so she waits 70 units down during the delay. With a delay of 0.08 she
        // comes to rest at 0.48 seconds, after OutBack's slight overshoot.
        body.LocalPosition = new(0, -SlideHeight, 0);
        Tween.MoveLocal(body, Vector3.Zero, SlideSeconds).After(delay).With(Ease.OutBack);
    }

    /// <summary>
    /// The cast goes by number, so both feeling enums must keep matching values.
    /// </summary>
    public void PlayFeelingIconEffect() => feelings.Show((KvDef.eIDOL_FEELING)feeling, KvHappyIcon.c_OFFERED);

    private void Paint(Color ground, Color frame, Color glow)
    {
        idolBackgroundImage.Lower = ground;
        idolFrameImage.BorderColor = frame;
        feelingFrameImage.Color = glow;
        feelingFrameImage.GlowColor = glow;
    }
}
