namespace Troupe.Client;

/// <summary>Settings for trying lives out, in a text file of the data folder.</summary>
public class KvDebugConfig
{
    public bool autoPlay;
    public bool enable3D = true;
    public bool rhythmEffectFlg = true;
    public bool rhythmSeFlg = true;
    public bool rhythmVoiceFlg = true;
    public ZlDef.eSPEC_MODE specMode;
    public ZrDef.eNOTE_VISUAL_TYPE noteMode;
    public int delay;

    public static string s_CONFIG_FILE_PATH = "";

    public static void SetPath()
    {
        if (s_CONFIG_FILE_PATH.Length == 0) s_CONFIG_FILE_PATH = KvDefinedPathSetter.PersistentDataPath + "/debug_config.txt";
    }

    /// <summary>Reads the settings; a missing file is written with the usual ones first.</summary>
    public static KvDebugConfig LoadConfig()
    {
        SetPath();
        var config = new KvDebugConfig();
        if (!File.Exists(s_CONFIG_FILE_PATH)) SaveConfig(config);
        KvJson.Decode(File.ReadAllText(s_CONFIG_FILE_PATH), config);
        return config;
    }

    public static void SaveConfig(KvDebugConfig config)
    {
        SetPath();
        Files.Write(s_CONFIG_FILE_PATH, KvJson.Encode(config));
    }
}
