using System.Numerics;

namespace Troupe.Bench;

/// <summary>The scene that the engine and its peers draw: many small pictures of one texture, all moving.</summary>
internal static class MovingPictures
{
    public const int Count = 10_000, Width = 1334, Height = 750, Size = 20, TextureSize = 32;
    private const int WarmUp = 60, Frames = 240;

    /// <summary>Where a picture stands in a frame, from the screen's centre.</summary>
    public static Vector2 Place(int picture, int frame)
    {
        float x = picture * 37 % Width + frame * (1 + picture % 5), y = picture * 101 % Height + frame * (1 + picture % 3);
        return new Vector2(x % Width - Width / 2f, y % Height - Height / 2f);
    }

    /// <summary>A soft disc of four bytes a pixel, not premultiplied.</summary>
    public static byte[] Pixels()
    {
        byte[] pixels = new byte[TextureSize * TextureSize * 4];
        for (int i = 0; i < pixels.Length; i += 4)
        {
            float x = i / 4 % TextureSize - 15.5f, y = i / 4 / TextureSize - 15.5f;
            pixels[i] = 240;
            pixels[i + 1] = 113;
            pixels[i + 2] = 138;
            pixels[i + 3] = (byte)(Math.Clamp(16 - MathF.Sqrt(x * x + y * y), 0, 1) * 255);
        }
        return pixels;
    }

    /// <summary>What a whole frame takes.</summary>
    public static FrameCost Measure(Action<int> drawFrame) => FrameCost.Of(drawFrame, WarmUp, Frames);
}
