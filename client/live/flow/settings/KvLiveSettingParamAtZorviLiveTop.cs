namespace Troupe.Client;

/// <summary>The live settings as opened on any page of the agency live; the way back leads to its first.</summary>
public class KvLiveSettingParamAtZorviLiveTop() : KvDialogLiveSettingParamStandard(KvScreenDef.eSCREENPATHTYPE.ZORVI_LIVE_TOP)
{
    protected override void PrepareBaseScreen(Action cbOnStart)
    {
        KvScreenZorviLiveGroup.SetInputParam((int)KvScreenZorviLiveGroup.eSCREEN_INDEX.TOP);
        KvScreenZorviLiveTop.SetCallbackOnStart(cbOnStart);
    }
}
