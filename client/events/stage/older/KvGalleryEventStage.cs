namespace Troupe.Client;

/// <summary>The workshop's screen for the forms of the event stage that no screen of the game owns.</summary>
public class KvGalleryEventStage : Component
{
    [Set] public KvScreen screen;
    [Set] public Image backgroundImage;
    [Set] public Particles confettiEffect;
    [Set] public SceneObject parent;

    /// <summary>Hidden until a form that needs them shows them.</summary>
    [Set] public KvButtonFast buttonNext, skipButton;

    private KvScreenMarathonEventStage.IEventStageProcess? process;

    /// <summary>Makes what the next such screen plays.</summary>
    public static Func<KvGalleryEventStage, KvScreenMarathonEventStage.IEventStageProcess>? CreateProcess { get; set; }

    protected override void OnCreated() => (process = CreateProcess?.Invoke(this))?.Init();

    protected override void OnStarted() => process?.Run();

    protected override void OnDestroyed() => process?.Dispose();
}
