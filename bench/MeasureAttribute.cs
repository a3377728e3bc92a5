namespace Troupe.Bench;

/// <summary>Marks a static method without parameters that measures something and prints its figures.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class MeasureAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
