namespace Troupe.Client;

/// <summary>
/// Steps the cloth of all models once a frame: it begins after the clips have posed them, before all other late hooks, and is
/// joined after those, before the picture is drawn.
/// </summary>
public sealed class ZlClothJobScheduler : Component
{
    private static ZlClothJobScheduler? instance;
    private readonly List<ZlClothManager> managers = [];

    public static ZlClothJobScheduler? I => instance != null ? instance : null;

    /// <summary>The cloth holds still, and swings on afterwards.</summary>
    public bool Pause { get; set; }

    /// <summary>Makes the scheduler where no start scene has brought it.</summary>
    public static void Init()
    {
        if (I is null) new SceneObject("ClothJobScheduler").Add<ZlClothJobScheduler>();
    }

    protected override void OnCreated()
    {
        if (I is not null)
        {
            Destroy(this);
            return;
        }
        instance = this;
        Object.Add<ClothJobCalculateUpdate>();
        Object.Add<ClothJobCompleteUpdate>();
    }

    public void Register(ZlClothManager? manager)
    {
        if (manager != null && !managers.Contains(manager)) managers.Add(manager);
    }

    public void UnRegister(ZlClothManager manager) => managers.Remove(manager);

    public void CalculateUpdate()
    {
        if (Pause) return;
        managers.RemoveAll(static manager => manager == null);
        foreach (var manager in managers)
        {
            // The hidden models of the cuts are many, and catch up when they are shown.
            if (!manager.IsActiveAndEnabled) continue;
            manager.UpdateParentData();
            manager.UpdateReferenceData();
            manager.UpdateColliderData();
            if (Time.Delta != 0) manager.ScheduleCalculateJob(Time.Delta);
        }
    }

    public void PrePostLateUpdate()
    {
        foreach (var manager in managers) manager.CompleteCalculateJob();
    }

    [FrameOrder(int.MinValue)]
    private sealed class ClothJobCalculateUpdate : Component
    {
        protected override void OnLateFrame() => I?.CalculateUpdate();
    }

    [FrameOrder(int.MaxValue)]
    private sealed class ClothJobCompleteUpdate : Component
    {
        protected override void OnLateFrame() => I?.PrePostLateUpdate();
    }
}
