/*
 * Looks at an idol's 3D model: turning it, coming closer, changing dress and idol, and what shows
 * when the model is missing. OpenViewer starts from an open idol list and closes the rotation
 * hint, while Change enters from the decks instead.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe;

/// <summary>An idol in 3D.</summary>
internal static class ViewerScenarios
{
    /// <summary>
    /// The image that drags act on; its absence also tells Change that the viewer has closed.
    /// </summary>
    private const string View = "renderImage";

    /// <summary>From the idol list, past the hint.</summary>
    internal static Driver OpenViewer(this Driver game) => game.Tap("buttonKizuna[1]").Expect("DialogConfirmDeviceRotation").Picture("Hint")
        .Tap("btnClose");

    public static void Look(Driver game)
    {
        // Turns her by 300 and back by 240, so she is left slightly turned when the buttons are
        // hidden.
        game.Start(Who.Veteran).OpenIdolList().Picture("List").OpenViewer().Wait(1).Picture("Front").Drag(View, 300, 0).Picture("Behind")
            .Drag(View, -240, 0).Tap("btnHideUi");
        // The wheel event below carries no position, so the pointer is placed first.
        Input.Inject(0, TouchPhase.Moved, new(667, 700));
        Input.InjectWheel(new(0, 7));
        // The tap comes before btnBack because btnHideUi hid the buttons.
        game.Wait(2).Picture("Close").TapAt(200, 300).Tap("btnBack").Expect("ScreenIdolList");
    }

    /// <summary>
    /// All dresses are owned beforehand, so the one tapped by name can be worn. Back must lead to
    /// the deck editor, not to the idol list.
    /// </summary>
    public static void Change(Driver game) => game.Start(Who.Veteran, prepare: CostumeScenarios.OwnAllDresses).OpenDecks().Picture("Deck")
        .Tap("buttonKizuna[0]", "btnClose", "btnChangeCostume").Picture("Dresses").Tap("幕あけのドレス").Wait(1).Picture("Dressed")
        .Tap("btnChangeIdol").Picture("Idols").Tap("idol1").Wait(6.8).Picture("Another").Back().ExpectNo(View)
            .Expect("buttonRecommendEdit");

    /// <summary>Her standing picture takes the model's place.</summary>
    public static void Missing(Driver game)
    {
        game.Start(Who.Veteran).OpenIdolList().Allow("NoModel");
        // Every costume loses its model, so it does not matter which she wears. This must happen
        // before the viewer opens and loads one.
        foreach (var costume in KvMasterManager.GetMasterData<KvMasterCharacterLiveCostume>().Values) costume.modelAssetPath = "NoModel";
        game.OpenViewer().Expect("standIn");
    }
}
