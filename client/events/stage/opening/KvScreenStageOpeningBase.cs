using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>An opening as a screen of its own: it plays, waits for a tap or for auto mode, and leads on once.</summary>
public abstract class KvScreenStageOpeningBase : Component
{
    [Set] public KvScreen thisScreen;

    /// <summary>By the kind of stage.</summary>
    public List<SceneObject> effectTemplates = [];

    [Set] public SceneObject effectParent;
    [Set] public KvButtonFast reqScreenButton;
    [Set] public KvWorkAutoMode autoModeButton;

    private KvMarathonStageOpeningEffect openingEffect;
    private Sprite? backGround;

    protected abstract eEVENT_STAGE_TYPE StageType { get; }

    /// <summary>How long auto mode lets the finished opening stand; null where only the player may go on.</summary>
    protected abstract float? AutoSeconds { get; }

    protected abstract Task LoadEffect(KvMarathonStageOpeningEffect pEffect, CancellationToken ct);

    protected abstract string GetBgImagePath();

    protected abstract void ReqScreen();

    protected override void OnCreated() => KvStage.LoadOnAwake(this, async ct =>
    {
        openingEffect = Create<KvMarathonStageOpeningEffect>(effectTemplates[(int)StageType], effectParent)!;
        await LoadEffect(openingEffect, ct);
        backGround = await KvStage.LoadPicture(GetBgImagePath(), Object.Name, ct);
    });

    protected override void OnStarted()
    {
        thisScreen.OnBackKeyPressed(KvCallbackStack.EmptyCallback);
        autoModeButton.Object.Active = AutoSeconds is not null;
        KvOlderStage.ShowBackground(this, backGround);
        KvStage.PlayStageBgmAfter(1, Object.Name).RegisterTo(Lifetime);
        KvAwait.Start(Play(Lifetime));
    }

    private async Task Play(CancellationToken ct)
    {
        await openingEffect.PlayAsync(reqScreenButton, ct);
        await KvOlderStage.PressOrAuto(reqScreenButton, AutoSeconds ?? float.PositiveInfinity, ct);
        KvUIAudioPlayer.StopSe(0);
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
        ReqScreen();
    }

    protected override void OnDestroyed()
    {
        if (KvUIAudioPlayer.I != null) KvUIAudioPlayer.UnloadAllVoice();
    }
}
