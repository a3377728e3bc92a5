namespace Troupe.Client;

/// <summary>The medal that the setting dialog shows, and what may be done with it.</summary>
/// <param name="configuredMedalSelectIndex">The slot from which it may be taken.</param>
public record OpenMedalDialogParam(int configuredMedalSelectIndex, string dialogName, KvMasterMedals medal,
    OpenMedalDialogParam.ButtonDisplayType buttonDisplayType)
{
    public enum ButtonDisplayType { NON_BUTTON, DISPLAY_UNSELECT_BUTTON, DISPLAY_SELECT_BUTTON }
}
