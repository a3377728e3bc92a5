using Troupe.Engine;

namespace Kv;

/// <summary>Plays a story.</summary>
public class CharagekiManager : Component
{
    public static CharagekiManager? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;
}
