namespace Troupe.Engine;

/// <summary>Marks a class whose instances copies do not take along: they start without one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SharedAttribute : Attribute;
