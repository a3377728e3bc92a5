namespace Troupe.Client;

/// <summary>The live settings as opened from the menu.</summary>
public class KvLiveSettingParamAtMenu() : KvDialogLiveSettingParamStandard(KvScreenDef.eSCREENPATHTYPE.MENU)
{
    protected override void PrepareBaseScreen(Action cbOnStart) => KvScreenMenu.AddStartCallback(cbOnStart);
}
