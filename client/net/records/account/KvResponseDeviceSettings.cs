namespace Troupe.Client;

/// <summary>Answer to DEFAULT_LIVE_SETTING: the live settings that the server recommends for this device.</summary>
public class KvResponseDeviceSettings
{
    public KvResponseLiveSetting deviceSetting = new();
}

public class KvResponseLiveSetting
{
    public bool isEffectEnabled;
    public int liveOperationType = 1; // 1: light 3D
}
