namespace Troupe.Engine;

/// <summary>
/// Marks components whose object is copied as a row or a part: names below it are its own, and the fields of
/// components above do not bind to them.
/// </summary>
public interface INameScope;
