namespace Troupe.Engine;

/// <summary>A component that gives places or sizes, see <see cref="Layout"/>.</summary>
internal interface IArranges
{
    /// <summary>Whether it has anything to do at all.</summary>
    bool IsOn { get; }

    /// <summary>Runs while the layout settles: what it reads may be old, but then it runs again.</summary>
    void Arrange();
}
