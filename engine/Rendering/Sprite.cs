namespace Troupe.Engine;

/// <summary>A part of a texture with a pivot.</summary>
public sealed class Sprite : EngineObject
{
    /// <param name="area">In pixels, lower left first; null for the whole texture.</param>
    /// <param name="pivot">From 0 to 1; null for the centre.</param>
    public Sprite(Texture texture, Rect? area = null, Vector2? pivot = null)
    {
        Texture = texture;
        Area = area ?? new Rect(0, 0, texture.Width, texture.Height);
        Pivot = pivot ?? new Vector2(0.5f);
        Name = texture.Name;
    }

    public Texture Texture { get; }
    public Rect Area { get; }
    public Vector2 Pivot { get; }

    /// <summary>The area in the texture's own measure, from 0 to 1.</summary>
    internal Rect Uv => new(Area.X / Texture.Width, Area.Y / Texture.Height, Area.Width / Texture.Width, Area.Height / Texture.Height);
}
