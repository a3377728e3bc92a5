/*
 * Holds one shared text for each kind of act, so that a mission row and the report of that act can
 * be matched by comparing strings.
 */
namespace Troupe.World;

/// <summary>What missions count: the types of their rows, and what the server's features report.</summary>
public static class Deed
{
    public const string Login = "Mission::Login";
    public const string Live = "Mission::Live::Clear";
    public const string FullCombo = "Mission::Live::FullCombo";
    /// <summary>
    /// Stands under "ZorviLive", so a search for the prefix "Mission::Live::" finds Live and
    /// FullCombo but not this one.
    /// </summary>
    public const string AssignedSong = "Mission::ZorviLive::Clear::Random";
    public const string Work = "Mission::Work::Clear";
    public const string Story = "Mission::Story::Read";
    public const string Gift = "Mission::Gift::Give";
    public const string DeckEdit = "Mission::Deck::Edit";
    public const string Draw = "Mission::Gasha::Draw";
    public const string Trade = "Mission::Exchange::Trade";
    public const string Outwork = "Mission::Outwork::Clear";
    public const string SpecialLesson = "Mission::SpLesson::Do";
}
