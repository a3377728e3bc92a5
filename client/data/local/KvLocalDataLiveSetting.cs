namespace Troupe.Client;

/// <summary>How the player wants lives to look and feel, and what the server recommends for this machine.</summary>
public sealed class KvLocalDataLiveSetting
{
    public const string c_NAMESPACE = "LiveSettings";
    public const string c_DEFAULT_SETTING = "DefaultLiveSettings";

    private const int LongestLatency = 1000;

    public KvScreenZethLive.eLIVE_OPERATION_TYPE liveOperationType = KvScreenZethLive.eLIVE_OPERATION_TYPE.NORMAL_3D;

    /// <summary>The 3D show to return to from the 2D one.</summary>
    public KvScreenZethLive.eLIVE_OPERATION_TYPE last3dOperationType = KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_3D;

    public bool useTemporaryLiveOperationType;
    public KvScreenZethLive.eLIVE_OPERATION_TYPE temporaryLiveOperationType = KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_3D;
    public bool isEffectEnabled = true;
    public bool enableAntialias = true;

    /// <summary>Tenths of the step that the player sees, within -1000 to 1000; 0 is no offset.</summary>
    public int noteLatency;

    /// <summary>False in what was stored while the sound card's own delay was still a part of the latency.</summary>
    public bool isLatencyBesideCard;

    public ZrDef.eNOTE_VISUAL_TYPE noteVisualType;
    public ZrDef.eNOTE_SOUND_TYPE noteSoundType;
    public bool doShowLyricsOnMV = true;
    public KvLiveResolution.Resolution resolutionType;

    /// <summary>The show that the next live takes.</summary>
    public KvScreenZethLive.eLIVE_OPERATION_TYPE LiveOperationType =>
        useTemporaryLiveOperationType ? temporaryLiveOperationType : liveOperationType;

    public static bool IsExistsLocalData() => KvLocalDataManager.ExistsUserClassData(c_NAMESPACE);

    public static KvLocalDataLiveSetting LoadLiveSetting() => Load(c_NAMESPACE);

    public static KvLocalDataLiveSetting LoadDefaultLiveSetting() => Load(c_DEFAULT_SETTING);

    public static void SaveLiveSetting(KvLocalDataLiveSetting setting)
    {
        if (setting.liveOperationType != KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D)
            setting.last3dOperationType = setting.liveOperationType;
        Save(setting, c_NAMESPACE);
    }

    public static void SaveDefaultLiveSetting(KvLocalDataLiveSetting setting)
    {
        setting.last3dOperationType = setting.liveOperationType == KvScreenZethLive.eLIVE_OPERATION_TYPE.NORMAL_3D
            ? KvScreenZethLive.eLIVE_OPERATION_TYPE.NORMAL_3D : KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_3D;
        Save(setting, c_DEFAULT_SETTING);
    }

    /// <summary>Ends a one-time choice of the show. Where no settings are stored yet, none are made.</summary>
    public static void TryResetTemporaryLiveSettingFlag()
    {
        if (!IsExistsLocalData() || LoadLiveSetting() is not { useTemporaryLiveOperationType: true } setting) return;
        setting.useTemporaryLiveOperationType = false;
        SaveLiveSetting(setting);
    }

    /// <summary>The latency as the player sees it: 0 to 200, 100 is no offset.</summary>
    public static int ConvertNoteLatencyInToOut(int latency) => latency / 10 + 100;

    public static int ConvertNoteLatencyOutToIn(int shown) => shown * 10 - LongestLatency;

    public KvLocalDataLiveSetting Copy() => (KvLocalDataLiveSetting)MemberwiseClone();

    private static void Save(KvLocalDataLiveSetting setting, string name)
    {
        setting.isLatencyBesideCard = true;
        KvLocalDataManager.SaveUserClass(setting, name);
    }

    private static KvLocalDataLiveSetting Load(string name)
    {
        var setting = KvLocalDataManager.LoadUserClass<KvLocalDataLiveSetting>(name)!;
        // Players who had to make up for the card themselves keep hearing the notes in time.
        if (!setting.isLatencyBesideCard && setting.noteLatency != 0) setting.noteLatency -= (int)Math.Round(Sound.Delay * 1000);
        setting.isLatencyBesideCard = true;
        setting.noteLatency = Math.Clamp(setting.noteLatency, -LongestLatency, LongestLatency);
        return setting;
    }
}
