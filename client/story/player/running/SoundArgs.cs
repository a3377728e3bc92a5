namespace Kv;

/// <summary>A sound that a story asks for.</summary>
public sealed class SoundArgs
{
    /// <summary>"sheet.acb#cue", or with <see cref="bUseCsv"/> the code of a row that names both.</summary>
    public string pSoundPath = "";

    public CommonDef.eSOUNDTYPE eSoundType = CommonDef.eSOUNDTYPE.BGM;
    public bool bIsLoop, bUseCsv;
    public float fFadeTime;

    public override string ToString() => $"{eSoundType} : {pSoundPath} ({bIsLoop}, {bUseCsv}, {fFadeTime})";
}
