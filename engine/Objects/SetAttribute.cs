namespace Troupe.Engine;

/// <summary>
/// Marks a field or property that templates fill and copies take along. If a template does not set it, it gets the object that has its
/// name there, so the two are renamed together. Public fields are filled and copied without a mark.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SetAttribute : Attribute;
