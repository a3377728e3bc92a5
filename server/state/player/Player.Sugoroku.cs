namespace Troupe.Server;

/// <content>The birthday board game.</content>
public sealed partial class Player
{
    /// <summary>That of the week in which she last entered one.</summary>
    public SugorokuProgress? Sugoroku { get; set; }
}
