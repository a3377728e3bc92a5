namespace Troupe.Client;

/// <content>The two sets of volumes that the player chooses, one for lives and one for all else.</content>
public partial class KvUIAudioPlayer
{
    public enum eVOLUME_TYPE { LIVE, OUTGAME }

    /// <summary>Each from 0, silent, to 1.</summary>
    public class KvVolume
    {
        public float bgmVolume = 0.7f, seVolume = 0.7f, voiceVolume = 0.7f;

        public void SetVolume(float fBgm, float fSe, float fVolume)
        {
            bgmVolume = fBgm;
            seVolume = fSe;
            voiceVolume = fVolume;
        }
    }

    private const string c_BGM_VOLUME = "BGM_VOLUME", c_SE_VOLUME = "SE_VOLUME", c_VOICE_VOLUME = "VOICE_VOLUME";

    private KvVolume? mbrLiveVolume, mbrOutGameVolume;

    /// <summary>Puts a set in force.</summary>
    public static void SetVolumeSetting(eVOLUME_TYPE eType)
    {
        if (I == null) return;
        var volume = GetVolumeData(eType);
        SetVolume(volume.bgmVolume, volume.seVolume, volume.voiceVolume);
    }

    /// <summary>Lets volumes be heard without keeping them.</summary>
    public static void SetVolume(float fBgm, float fSe, float fVoice)
    {
        KvAudioManager.SetVolume(KvAudioManager.eAUDIOTYPE.BGM, fBgm);
        KvAudioManager.SetVolume(KvAudioManager.eAUDIOTYPE.SE, fSe);
        KvAudioManager.SetVolume(KvAudioManager.eAUDIOTYPE.VOICE, fVoice);
    }

    /// <summary>Changes a set until it is read anew, without storing it, and puts it in force.</summary>
    public static void TryVolume(float fBgm, float fSe, float fVoice, eVOLUME_TYPE eType)
    {
        GetVolumeData(eType).SetVolume(fBgm, fSe, fVoice);
        SetVolumeSetting(eType);
    }

    /// <summary>Keeps volumes; they are heard once their set is in force.</summary>
    public static void SaveVolume(float fBgm, float fSe, float fVoice, eVOLUME_TYPE eType)
    {
        GetVolumeData(eType).SetVolume(fBgm, fSe, fVoice);
        var store = KvServiceLocator.I!.pLocalDataService;
        store.Set(c_BGM_VOLUME, fBgm, $"{eType}");
        store.Set(c_SE_VOLUME, fSe, $"{eType}");
        store.Set(c_VOICE_VOLUME, fVoice, $"{eType}");
        store.Save($"{eType}");
    }

    public static void GetVolume(out float fBgm, out float fSe, out float fVoice, eVOLUME_TYPE eType)
    {
        var volume = GetVolumeData(eType);
        fBgm = volume.bgmVolume;
        fSe = volume.seVolume;
        fVoice = volume.voiceVolume;
    }

    /// <summary>Reads a set anew.</summary>
    public static void InititalizeVolume(eVOLUME_TYPE eType)
    {
        if (eType == eVOLUME_TYPE.LIVE) I!.mbrLiveVolume = GetLocalVolumeData(eType);
        else I!.mbrOutGameVolume = GetLocalVolumeData(eType);
    }

    /// <summary>A set as it is stored.</summary>
    public static KvVolume GetLocalVolumeData(eVOLUME_TYPE eType)
    {
        var fresh = new KvVolume();
        return new()
        {
            bgmVolume = Read(c_BGM_VOLUME, fresh.bgmVolume),
            seVolume = Read(c_SE_VOLUME, fresh.seVolume),
            voiceVolume = Read(c_VOICE_VOLUME, fresh.voiceVolume),
        };

        float Read(string key, float otherwise) => KvServiceLocator.I!.pLocalDataService.Get(key, otherwise, $"{eType}");
    }

    private static KvVolume GetVolumeData(eVOLUME_TYPE eType)
    {
        if ((eType == eVOLUME_TYPE.LIVE ? I!.mbrLiveVolume : I!.mbrOutGameVolume) is null) InititalizeVolume(eType);
        return (eType == eVOLUME_TYPE.LIVE ? I.mbrLiveVolume : I.mbrOutGameVolume)!;
    }
}
