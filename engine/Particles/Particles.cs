namespace Troupe.Engine;

/// <summary>
/// Throws small pictures: taps, confetti, petals, sparkles. They start anywhere in the object's rectangle. Where two
/// numbers stand, each particle takes one between them; a list over life is spread evenly from birth to end. Nothing is
/// allocated once the greatest number of particles has been reached.
/// </summary>
public sealed partial class Particles : Graphic
{
    private static readonly List<Particles> Stepping = [];
    private Particle[] all = [];
    private int count;
    private float time, owed;
    private bool isListed, burstIsDue;

    /// <summary>What each one shows; a plain rectangle without it.</summary>
    [Set] public Sprite? Sprite { get; set; }

    // ---- when ---------------------------------------------------------------------------------------------

    /// <summary>Plays whenever the object becomes active.</summary>
    [Set] public bool PlaysAutomatically { get; set; } = true;

    /// <summary>Begins again after each <see cref="Duration"/>.</summary>
    [Set] public bool Loop { get; set; } = true;

    /// <summary>For how many seconds new ones come.</summary>
    [Set] public float Duration { get; set; } = 1;

    /// <summary>Seconds before the first ones.</summary>
    [Set] public float Delay { get; set; }

    /// <summary>Seconds that seem to have passed when it begins, so that a rain does not start from nothing.</summary>
    [Set] public float Ahead { get; set; }

    /// <summary>So many a second.</summary>
    [Set] public float Rate { get; set; }

    /// <summary>So many at once, at the start of each duration.</summary>
    [Set] public int Burst { get; set; }

    /// <summary>Runs on real time instead of game time.</summary>
    [Set] public bool Unscaled { get; set; }

    // ---- how ----------------------------------------------------------------------------------------------

    /// <summary>Seconds.</summary>
    [Set] public Vector2 Life { get; set; } = new(1);

    /// <summary>Width; the picture's shape gives the height.</summary>
    [Set] public Vector2 PieceSize { get; set; } = new(20);

    /// <summary>Height as a share of the width, for plain rectangles.</summary>
    [Set] public float Aspect { get; set; } = 1;

    /// <summary>Units a second.</summary>
    [Set] public Vector2 Speed { get; set; } = new(100);

    /// <summary>Degrees against the clock: 0 goes right, 90 up.</summary>
    [Set] public float Direction { get; set; } = 90;

    /// <summary>The whole angle around the direction; 360 goes everywhere.</summary>
    [Set] public float Spread { get; set; } = 30;

    /// <summary>Units a second that each second adds.</summary>
    [Set] public Vector2 Gravity { get; set; }

    /// <summary>How strongly the air slows it: at 1 a third of the speed is left after a second.</summary>
    [Set] public float Drag { get; set; }

    /// <summary>How fast it swings from side to side while it falls, in units a second.</summary>
    [Set] public float Sway { get; set; }

    /// <summary>Degrees at the start.</summary>
    [Set] public Vector2 Angle { get; set; }

    /// <summary>Degrees a second.</summary>
    [Set] public Vector2 Spin { get; set; }

    /// <summary>How often a second it turns over, as paper does.</summary>
    [Set] public Vector2 Tumble { get; set; }

    /// <summary>One of these, times the graphic's own colour.</summary>
    [Set] public List<Color> Colors { get; set; } = [];

    [Set] public List<Color> ColorsOverLife { get; set; } = [];
    [Set] public List<float> SizesOverLife { get; set; } = [];

    /// <summary>Particles stay where they are when the object moves on: a trail.</summary>
    [Set] public bool StaysBehind { get; set; }

    // ---- play ---------------------------------------------------------------------------------------------

    /// <summary>New ones are still to come.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>New ones are still to come, or old ones can be seen.</summary>
    public bool IsAlive => IsPlaying || count > 0;

    /// <summary>Begins from the start; those that still live go on.</summary>
    public void Play()
    {
        IsPlaying = true;
        burstIsDue = true;
        time = -Delay;
        owed = 0;
        if (!isListed) Stepping.Add(this);
        isListed = true;
        for (float left = Ahead; left > 0; left -= 1 / 20f) Step(MathF.Min(left, 1 / 20f));
    }

    /// <summary>No new ones come; the others live out their time.</summary>
    public void Stop() => IsPlaying = false;

    protected override void OnEnabled()
    {
        if (PlaysAutomatically) Play();
    }

    protected override void OnDisabled()
    {
        IsPlaying = false;
        count = 0;
        Rebuild();
    }

    internal static void StepAll()
    {
        for (int i = Stepping.Count - 1; i >= 0; i--)
        {
            var one = Stepping[i];
            one.Step(one.Unscaled ? Time.RealDelta : Time.Delta);
            one.isListed = one.IsAlive && !one.IsDestroyed;
            if (!one.isListed) Stepping.RemoveAt(i);
        }
    }
}
