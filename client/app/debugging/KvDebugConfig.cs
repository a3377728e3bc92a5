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

    /// <summary>Reads the settings; a missing or damaged file is written with the usual ones, since every live asks for them.</summary>
    public static KvDebugConfig LoadConfig()
    {
        SetPath();
        var config = new KvDebugConfig();
        if (!File.Exists(s_CONFIG_FILE_PATH)) SaveConfig(config);
        try { KvJson.Decode(File.ReadAllText(s_CONFIG_FILE_PATH), config); }
        catch (ArgumentException e)
        {
            Log.Warning($"{s_CONFIG_FILE_PATH} is made again: {e.Message}");
            SaveConfig(config = new KvDebugConfig());
        }
        return config;
    }

    public static void SaveConfig(KvDebugConfig config)
    {
        SetPath();
        Files.Write(s_CONFIG_FILE_PATH, KvJson.Encode(config));
    }
}
