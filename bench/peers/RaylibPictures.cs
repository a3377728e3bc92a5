/*
 * Draws the moving pictures with Raylib and returns what a frame costs. Window, texture and
 * drawing follow in that order, since a texture can't be loaded before the window has made its
 * graphics context.
 */
using Raylib_cs;
using Troupe.Bench;

namespace Troupe.Peers;

internal static unsafe class RaylibPictures
{
    public static FrameCost Run()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(MovingPictures.Width, MovingPictures.Height, "peer");
        Texture2D texture;
        // Raylib reads the array through a raw pointer, so it must stay pinned until the texture
        // is loaded.
        fixed (byte* pixels = MovingPictures.Pixels())
        {
            var image = new Image
            {
                Data = pixels, Width = MovingPictures.TextureSize, Height = MovingPictures.TextureSize, Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            };
            texture = Raylib.LoadTextureFromImage(image);
        }
        Raylib.SetTextureFilter(texture, TextureFilter.Bilinear);
        var whole = new Rectangle(0, 0, MovingPictures.TextureSize, MovingPictures.TextureSize);
        var cost = MovingPictures.Measure(frame =>
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Color.White);
            for (int i = 0; i < MovingPictures.Count; i++)
            {
                var at = MovingPictures.Place(i, frame);
                // Place counts from the screen's centre, Raylib from the top left corner: (-667,
                // -375) becomes (0, 0).
                var to = new Rectangle(at.X + MovingPictures.Width / 2f, at.Y + MovingPictures.Height / 2f, MovingPictures.Size, MovingPictures.Size);
                // With half the size as origin, the target's position means the picture's centre.
                Raylib.DrawTexturePro(texture, whole, to, new Vector2(MovingPictures.Size / 2f), 0, Color.White);
            }
            Raylib.EndDrawing();
        });
        Raylib.CloseWindow();
        return cost;
    }
}
