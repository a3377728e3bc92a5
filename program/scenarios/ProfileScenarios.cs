/*
 * Drives the player's own profile: copying the id, the idol viewer, and editing name and comment.
 * Each scenario starts a game of its own and goes in through OpenProfile.
 */
namespace Troupe;

/// <summary>The player's own card.</summary>
internal static class ProfileScenarios
{
    internal static Driver OpenProfile(this Driver game) => game.Tap("btnMenu", "profileBtn").Expect("ScreenProducer");

    private static Driver Retype(this Driver game, string text)
    {
        game.Tap("inputField");
        // As many Backspaces as the longest name allows, so the old text goes without its length
        // being known.
        for (int i = 0; i < Server.Profile.LongestName; i++) game.Key(Engine.Key.Backspace);
        return game.Key(Engine.Key.Return).Type("inputField", text);
    }

    public static void Own(Driver game) => game.Start(Who.Veteran).OpenProfile().Picture("Home")
        .Tap("btnIdCopy").Expect("producernote/dialog_id_copy_body").CloseDialogs().Tap("btnDeckSwitch");

    public static void Viewer(Driver game) =>
        game.Start().OpenProfile().OpenViewer().Wait(1).Picture("Idol").Back().Expect("btnIdCopy").Back().Expect("ScreenMenu");

    /// <summary>
    /// The refused name leaves its dialog open, so Retype can work in the same field. After the
    /// restart only the bare words are looked for, without tags or emoji.
    /// </summary>
    public static void Edit(Driver game) => game.Start().OpenProfile()
        .Tap("btnUserNameEdit").Type("inputField", "運営です").Tap("okBtn").Expect("使用できない言葉").Picture("Refused")
        .Retype("<b>ほし🌟P").Tap("okBtn").Expect("producernote/producer_name_changed").CloseDialogs()
        .Tap("btnCommentEdit").Type("inputField", "<color=red>あか</color> よろしく！" + new string('あ', 40)).Picture("Comment").Tap("okBtn")
        .CloseDialogs()
        .Restart().CloseDialogs().OpenProfile().Expect("ほし").Expect("よろしく");
}
