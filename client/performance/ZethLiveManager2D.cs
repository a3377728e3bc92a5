namespace Troupe.Client;

/// <summary>Runs the light show of a live. Its operations do nothing without one.</summary>
public class ZethLiveManager2D : Component
{
    public static ZethLiveManager2D? I { get; private set; }

    public static void Pause(bool bIsPause) { }

    public static void PlayPerformance(int sCharaId, ZtDef.ePERFORMSTATE ePerform, int sRankOrId) { }

    public static void StopPerformance() { }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;
}
