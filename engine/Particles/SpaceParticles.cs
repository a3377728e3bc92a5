namespace Troupe.Engine;

/// <summary>
/// Throws small pictures through a scene with volume: petals, sparks, haze. They move with their object, face the camera and hide behind
/// what is opaque. The <see cref="MeshView"/> on the same object draws them with its material, which must be one for lights and
/// particles. Each group of settings has a switch. Nothing is allocated once the greatest number has been reached.
/// </summary>
public sealed partial class SpaceParticles : Component
{
    private SpaceParticle[] all = [];
    private Mesh? mesh;
    private int count;
    private float time, owed;
    private bool burstIsDue, hasChanged;

    // ---- when ---------------------------------------------------------------------------------------------

    /// <summary>Plays whenever the object becomes active.</summary>
    [Set] public bool PlaysAutomatically { get; set; } = true;

    /// <summary>Begins again after each <see cref="Duration"/>.</summary>
    [Set] public bool Loop { get; set; } = true;
    [Set] public float Duration { get; set; } = 1;
    [Set] public CurveRange StartDelay { get; set; } = 0;

    /// <summary>Seconds that seem to have passed when it begins.</summary>
    [Set] public float Ahead { get; set; }

    /// <summary>How fast its time runs: at 2 twice as fast as the game's.</summary>
    [Set] public float SimulationSpeed { get; set; } = 1;

    [Set] public bool Emits { get; set; } = true;

    /// <summary>So many a second.</summary>
    [Set] public CurveRange Rate { get; set; } = 10;

    /// <summary>So many at once, at the start of each duration.</summary>
    [Set] public int Burst { get; set; }

    /// <summary>No new ones come while so many live.</summary>
    [Set] public int Most { get; set; } = 1000;

    // ---- at the start; curves run over the duration ---------------------------------------------------------

    [Set] public CurveRange Life { get; set; } = 5;
    [Set] public CurveRange StartSize { get; set; } = 1;
    [Set] public CurveRange StartSpeed { get; set; } = 0;

    /// <summary>Radians.</summary>
    [Set] public CurveRange StartAngle { get; set; } = 0;
    [Set] public ColorRange StartColor { get; set; } = Color.White;

    /// <summary>Without a shape all start at the origin and go straight up.</summary>
    [Set] public bool UsesShape { get; set; } = true;

    /// <summary>They start anywhere in a box of this size around the origin.</summary>
    [Set] public Vector3 ShapeBox { get; set; }

    /// <summary>To which a place is added in an upright cylinder of this radius and length, within so many degrees around.</summary>
    [Set] public float ShapeRadius { get; set; }
    [Set] public float ShapeLength { get; set; }
    [Set] public float ShapeArc { get; set; } = 360;

    /// <summary>The most degrees by which their way leans outwards from straight up.</summary>
    [Set] public float ShapeAngle { get; set; }

    /// <summary>At 1 they go anywhere instead.</summary>
    [Set] public float RandomDirection { get; set; }

    // ---- later; curves run over the life --------------------------------------------------------------------

    /// <summary>Units a second that each second adds.</summary>
    [Set] public Vector3 Gravity { get; set; }

    /// <summary>How strongly the air slows them: at 1 a third of the speed is left after a second.</summary>
    [Set] public float Drag { get; set; }

    /// <summary>Carries them along, beside their own speed.</summary>
    [Set] public bool UsesVelocity { get; set; }
    [Set] public CurveRange VelocityX { get; set; } = 0;
    [Set] public CurveRange VelocityY { get; set; } = 0;
    [Set] public CurveRange VelocityZ { get; set; } = 0;

    [Set] public bool UsesColorOverLife { get; set; }
    [Set] public ColorRange ColorOverLife { get; set; } = Color.White;

    [Set] public bool UsesSizeOverLife { get; set; }
    [Set] public CurveRange SizeOverLife { get; set; } = 1;

    [Set] public bool UsesSpin { get; set; }

    /// <summary>Radians a second.</summary>
    [Set] public CurveRange Spin { get; set; } = 0;

    /// <summary>About how often a second they turn over, as paper does.</summary>
    [Set] public float Tumble { get; set; }

    /// <summary>They lie in the plane of x and z instead of facing the camera.</summary>
    [Set] public bool LiesFlat { get; set; }

    // ---- play ---------------------------------------------------------------------------------------------

    public MeshView View => Object.GetOrAdd<MeshView>();

    /// <summary>New ones are still to come, as far as <see cref="Emits"/> lets them.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>All stand still until the next <see cref="Play"/>.</summary>
    public bool IsPaused { get; private set; }

    public ReadOnlySpan<SpaceParticle> Living => all.AsSpan(0, count);

    /// <summary>Goes on after a pause, or begins unless it plays; those that still live stay.</summary>
    public void Play(bool withChildren = true)
    {
        IsPaused = false;
        if (!IsPlaying)
        {
            IsPlaying = true;
            burstIsDue = true;
            time = -StartDelay.At(0, Chance());
            owed = 0;
            for (float left = Ahead; left > 0; left -= 1 / 10f) Step(MathF.Min(left, 1 / 10f));
        }
        if (withChildren) ForChildren(static one => one.Play(false));
    }

    /// <summary>No new ones come, here and below; the others live out their time.</summary>
    public void Stop()
    {
        IsPlaying = false;
        IsPaused = false;
        ForChildren(static one => { one.IsPlaying = false; one.IsPaused = false; });
    }

    public void Pause() => IsPaused = true;

    public void Clear() => SetParticles([]);

    /// <summary>These are all there are from now on.</summary>
    public void SetParticles(ReadOnlySpan<SpaceParticle> particles)
    {
        if (particles.Length > all.Length) all = new SpaceParticle[particles.Length];
        particles.CopyTo(all);
        count = particles.Length;
        hasChanged = true;
    }

    private void ForChildren(Action<SpaceParticles> act)
    {
        foreach (var child in Object.ChildList) child.GetAllBelow<SpaceParticles>().ForEach(act);
    }

    protected override void OnCreated() => View.Mesh = mesh = new Mesh([], []) { Name = Name };

    protected override void OnEnabled()
    {
        if (PlaysAutomatically && !IsPaused) Play(false);
    }

    protected override void OnLateFrame()
    {
        if (!IsPaused) Step(Time.Delta * SimulationSpeed);
        if (hasChanged) Build();
        hasChanged = false;
    }

    protected override void OnDisabled()
    {
        IsPlaying = false;
        IsPaused = false;
        count = 0;
        Build();
    }

    protected override void OnDestroyed() => DestroyNow(mesh);
}
