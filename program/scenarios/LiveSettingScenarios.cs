/*
 * Opens the live settings from the carousel and follows their buttons into timing and practice,
 * while three smaller dialogs are opened directly after Start.
 */
using Troupe.Client;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe;

/// <summary>The live settings, and the ways from them through the timing and the practice and back.</summary>
internal static class LiveSettingScenarios
{
    private static Driver OpenSettings(Driver game) => game.Start().OpenAgency().Tap("buttonLiveSetting");

    public static void DialogLiveSetting(Driver game) => OpenSettings(game).Tap("flat", "look2").Picture("Display")
        .Tap("music", "sliderVoice > muteButton").Picture("Volumes").Tap("tabs > video");

    /// <summary>
    /// The measurement ends by itself, hence the limit of 60 for its dialog. btnToLive then plays a
    /// trial, and the picture waits until the rhythm manager reports that it has started. The
    /// timing dialog returns after the trial, and btnReflect leads from it back to the settings.
    /// </summary>
    public static void Timing(Driver game) => OpenSettings(game).Tap("buttonShowTimingAdjustment").Wait(1).Picture("Guide")
        .Tap("yes").Wait(1.2).TapAt(0, 0).Step(3).Picture("Measuring").Expect("DialogSetTiming", 60).Rest().Picture("Dialog")
        .Touch("btnToLive").Until(ZethRhythmManager.GetStartedFlag).Wait(5).Picture("Check").Expect("DialogSetTiming", 90).Rest()
        .Tap("btnReflect").Expect("DialogLiveSetting");

    public static void PracticeLive(Driver game) => OpenSettings(game).Tap("buttonGotoPracticeLive").UntilSong().Wait(6).Picture();

    public static void DialogSetOperationType(Driver game) => game.Start().Open(SET_OPERATION_TYPE);

    public static void DialogConfirmToLiveSetting(Driver game) => game.Start().Open(CONFIRM_TO_LIVE_SETTING);

    public static void DialogDebugMenu(Driver game) => game.Start().Open(LIVE_DEBUG_OPTION).Tap("btnPlus");
}
