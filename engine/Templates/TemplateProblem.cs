namespace Troupe.Engine;

/// <summary>Something in a template that cannot be meant: an unknown name, an unbound field, an unreadable value.</summary>
public sealed record TemplateProblem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}
