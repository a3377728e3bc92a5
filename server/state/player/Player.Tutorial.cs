namespace Troupe.Server;

/// <content>The tutorial, with which every player begins.</content>
public sealed partial class Player
{
    public bool IsTutee { get; set; }

    /// <summary>The step as the client stored it. The steps are not played in the order of their numbers.</summary>
    public int TutorialStep { get; set; }
}
