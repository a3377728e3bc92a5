namespace Troupe.Client;

/// <summary>Keeps the common background behind the screen that carries this.</summary>
public class KvCommonBackground : Component
{
    protected override void OnCreated() => KvCommonBgManager.I?.SetCommonBgActive(true);

    protected override void OnDestroyed() => KvCommonBgManager.I?.SetCommonBgActive(false);
}
