namespace Troupe.Engine;

/// <summary>Which of the built-in shaders draws a mesh.</summary>
internal enum Look { Picture, Glyph, Box }
