namespace Troupe.Engine;

/// <summary>A component that plays something: once begun, it takes a step in every frame until it is over.</summary>
public abstract class AnimationPlayer : Component
{
    private bool isListed;

    private protected virtual bool IsOver => IsDestroyed;

    private protected abstract void Step();

    private protected void Join(List<AnimationPlayer> running)
    {
        if (isListed) return;
        isListed = true;
        running.Add(this);
    }

    /// <summary>Those that join meanwhile take their first step in the next frame.</summary>
    private protected static void StepAll(List<AnimationPlayer> running)
    {
        int kept = 0, count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var player = running[i];
            if (player.IsOver)
            {
                player.isListed = false;
                continue;
            }
            running[kept++] = player;
            if (!player.IsOn || player.IsDoomed) continue;
            try { player.Step(); }
            catch (Exception e) { Log.Exception(e, player); }
        }
        running.RemoveRange(kept, count - kept);
    }
}
