/*
 * Keeps the header's texts and gauges in step with the player's data. FollowPlayer subscribes to
 * the values; a handler either writes the new value straight to a text or calls a Show method that
 * reads the current values from userDataCommon. Init has to set userDataCommon and effectMaxAp
 * before it calls FollowPlayer, because these methods use both. The subscriptions end when
 * OnDestroyed disposes of disposables. SetLiveLevel stands apart: its caller passes the values in.
 */
namespace Troupe.Client;

/// <content>What it shows.</content>
public partial class KvUIScreenHeader
{
    private const string c_MAX_STATUS = "MAX";

    private static readonly Color White = Color.White, Yellow = new(1, 0.941f, 0, 1);

    public Text? textUserName;
    [Set] public Text textPLv, textExpPercent;
    [Set] public KvUIGauge gaugePLv;
    public Color colorMaxLv = Yellow;

    [Set] public Text textAPTime, textCurrentAP, textMaxAp;
    [Set] public KvUIGauge gaugeAP, gaugeOverflowAp;

    /// <summary>Shines while the stamina is full.</summary>
    [Set] public SceneObject effectMaxApParent, effectMaxApTemplate;
    public Color colorNormalApText = White, colorMaxApText = Yellow;

    public Text? textLPTime, textCurrentLP, textMaxLP;
    public Color colorNormalLpText = White, colorMaxLpText = Yellow;

    /// <summary>One for each point, switched on or off.</summary>
    public List<KvButtonFast> textCurrentLPIcons = [];

    [Set] public Text textProducerPoint, textStone;
    public Text? textStoneFree, textStonePaid;

    /// <summary>Only at the top of events.</summary>
    public Text? textLiveLevelMax, textLiveLevel;
    public KvUIGauge? gaugeLiveLevel;

    private readonly CompositeDisposable disposables = [];
    private SceneObject effectMaxAp = null!;

    private void FollowPlayer()
    {
        var user = userDataCommon;
        // Subscribe through this helper, so that the subscription ends with the header; one that
        // outlived it would write to destroyed texts.
        void Follow<T>(Observable<T> value, Action<T> show) => disposables.Add(value.Subscribe(show));
        Follow(user.Name, name =>
        {
            if (textUserName != null) textUserName.Content = Text.Plain(name);
        });
        Follow(user.Level, textPLv.ShowPlain);
        Follow(user.Exp, _ => ShowExp());
        Follow(user.Ap, _ => ShowAp());
        // The maximum leads to the same method as the value, because the gauge, the colour and the
        // effect compare the two.
        Follow(user.ApMax, _ => ShowAp());
        Follow(user.ApRecoverySecCounter, _ => ShowApTime());
        Follow(user.Lp, _ => ShowLp());
        Follow(user.LpMax, _ => ShowLp());
        Follow(user.LpRecoverySecCounter, _ => ShowLpTime());
        Follow(user.FreeStone, stones => textStoneFree?.ShowNumber(stones));
        Follow(user.PaidStone, stones => textStonePaid?.ShowNumber(stones));
        Follow(user.TotalStone, textStone.ShowNumber);
        Follow(user.ProducePoint, textProducerPoint.ShowNumber);
    }

    private void ShowExp()
    {
        int now = userDataCommon.CalculateExpFromCurrentLevel(), need = userDataCommon.CalculateNextLevelExp();
        // A need below 1 means there is no further level, so the text reads MAX and the gauge is
        // full.
        if (need < 1)
        {
            textExpPercent.Content = c_MAX_STATUS;
            textExpPercent.Color = colorMaxLv;
        }
        else textExpPercent.Content = string.Create(KvDef.Culture, $"{now}/{need}");
        // The check keeps a need of 0 out of the division, and the cast keeps the fraction: 30 of
        // 120 gives 0.25, where whole numbers would give 0.
        gaugePLv.UpdateGauge(need < 1 ? 1 : (float)now / need);
    }

    private void ShowAp()
    {
        int ap = userDataCommon.Ap.Value, max = userDataCommon.ApMax.Value;
        gaugeAP.UpdateGauge((float)ap / max);
        gaugeOverflowAp.UpdateGauge(0);
        textCurrentAP.ShowPlain(ap);
        textMaxAp.ShowPlain(max);
        // The colour changes only above the maximum, the effect already at it: 50 of 50 shines in
        // the normal colour, 51 of 50 shines in the other one.
        textCurrentAP.Color = ap > max ? colorMaxApText : colorNormalApText;
        effectMaxAp.Active = ap >= max;
        // The counter stands still once the stamina is full, so it would not tell.
        ShowApTime();
    }

    private void ShowLp()
    {
        // Comes before the check, so a header that has the countdown but not the numbers still
        // shows it.
        ShowLpTime();
        if (textCurrentLP == null || textMaxLP == null) return;
        int lp = userDataCommon.Lp.Value, max = userDataCommon.LpMax.Value;
        // With 3 points and five icons, icons 0 to 2 are on and the rest off. Points beyond the
        // number of icons show only in the text.
        for (int i = 0; i < textCurrentLPIcons.Count; i++) textCurrentLPIcons[i].SwitchToggle(i < lp);
        textCurrentLP.ShowPlain(lp);
        textMaxLP.ShowPlain(max);
        textCurrentLP.Color = lp > max ? colorMaxLpText : colorNormalLpText;
    }

    /// <summary>
    /// The counter is taken from the full recovery time, so the time left shrinks as the counter
    /// grows.
    /// </summary>
    private void ShowApTime() => ShowCountdown(textAPTime, userDataCommon.Ap.Value < userDataCommon.ApMax.Value,
        KvDef.ApRecoverySec - userDataCommon.ApRecoverySecCounter.Value);

    private void ShowLpTime() => ShowCountdown(textLPTime, userDataCommon.Lp.Value < userDataCommon.LpMax.Value,
        KvDef.LpRecoverySec - userDataCommon.LpRecoverySecCounter.Value);

    private static void ShowCountdown(Text? text, bool isRecovering, double seconds)
    {
        if (text == null) return;
        // Fractions are dropped: 125.7 seconds become 125 and show as 02:05. Minutes do not roll
        // over into hours, so 3700 seconds show as 61:40.
        int left = (int)Math.Floor(seconds);
        text.Content = isRecovering ? string.Create(KvDef.Culture, $"あと{left / 60:00}:{left % 60:00}") : c_MAX_STATUS;
    }

    /// <summary>The level of the event's live; only at the top of events.</summary>
    public void SetLiveLevel(int sCurrentLevel, float fExpRate, bool bIsLevelMax)
    {
        // The fields below are used without a null check, so the templates of these two types must
        // have all three.
        if (headerType is not (KvDef.eHEADER_TYPE.EVENT_TOP or KvDef.eHEADER_TYPE.DramaOnStage_TOP)) return;
        gaugeLiveLevel!.UpdateGauge(fExpRate);
        textLiveLevel!.Object.Active = !bIsLevelMax;
        textLiveLevel.ShowPlain(sCurrentLevel);
        textLiveLevelMax!.Object.Active = bIsLevelMax;
    }
}
