namespace Troupe.Client;

/// <summary>The live settings as opened before a main quest's live.</summary>
public class KvLiveSettingParamAtLiveTop() : KvDialogLiveSettingParamStandard(KvScreenDef.eSCREENPATHTYPE.LIVE_TOP)
{
    protected override void PrepareBaseScreen(Action cbOnStart) => KvScreenLiveTop.SetCallbackOnStart(cbOnStart);
}
