namespace Troupe.Engine;

/// <summary>How a text is set and drawn; what its tags change is a variation of this.</summary>
internal readonly record struct TextStyle(float Size, int Weight, Color Color, bool Tinted = false, bool Italic = false);
