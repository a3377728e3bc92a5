namespace Troupe.Client;

/// <summary>The template that a kind of screen or dialog is made from.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TemplateAttribute(string path) : Attribute
{
    public string Path => path;
}
