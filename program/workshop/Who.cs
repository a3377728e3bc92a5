namespace Troupe;

/// <summary>The player with whom a scenario begins.</summary>
internal enum Who
{
    /// <summary>As the server welcomes them.</summary>
    New,

    /// <summary>Has played for long: all that the scenario classes' <c>Veteran</c> methods add.</summary>
    Veteran,
}
