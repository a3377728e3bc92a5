namespace Troupe.Engine;

/// <summary>
/// Marks a field or property that templates fill and copies take along. Public fields need no mark.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SetAttribute : Attribute;
