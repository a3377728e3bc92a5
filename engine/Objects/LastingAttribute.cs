namespace Troupe.Engine;

/// <summary>
/// A static, or all statics of a class, that <see cref="Statics"/> leaves alone: it belongs to the process, such as a native
/// handle or what other threads work on.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field)]
public sealed class LastingAttribute : Attribute;
