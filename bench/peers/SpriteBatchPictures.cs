/*
 * Draws the moving pictures with SpriteBatch inside the framework's own game loop. Time calls Run,
 * which leads to LoadContent and then Draw; Draw performs the whole measurement in one call,
 * stores the cost and asks the game to exit, whereupon Time returns it.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Troupe.Bench;
using Vector2 = Microsoft.Xna.Framework.Vector2;

namespace Troupe.Peers;

internal sealed class SpriteBatchPictures : Game
{
    private SpriteBatch batch = null!;
    private Texture2D texture = null!;
    private FrameCost cost;

    private SpriteBatchPictures()
    {
        // The manager registers itself with the game, so the reference can be dropped. Vertical
        // sync and the fixed time step are off, as either would hold frames back to a set rate.
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = MovingPictures.Width, PreferredBackBufferHeight = MovingPictures.Height,
            SynchronizeWithVerticalRetrace = false,
        };
        IsFixedTimeStep = false;
    }

    public static FrameCost Time()
    {
        using var game = new SpriteBatchPictures();
        game.Run();
        return game.cost;
    }

    protected override void LoadContent()
    {
        batch = new SpriteBatch(GraphicsDevice);
        texture = new Texture2D(GraphicsDevice, MovingPictures.TextureSize, MovingPictures.TextureSize);
        texture.SetData(MovingPictures.Pixels());
    }

    protected override void Draw(GameTime gameTime)
    {
        cost = MovingPictures.Measure(frame =>
        {
            GraphicsDevice.Clear(Color.White);
            // The blend state must fit Pixels, whose colours are not multiplied by their alpha.
            batch.Begin(SpriteSortMode.Deferred, BlendState.NonPremultiplied, SamplerState.LinearClamp);
            for (int i = 0; i < MovingPictures.Count; i++)
            {
                var at = MovingPictures.Place(i, frame);
                // Draw takes the top left corner: a picture at x = 0 starts at (1334 - 20) / 2 =
                // 657 and is centred on 667.
                var corner = new Vector2(at.X + (MovingPictures.Width - MovingPictures.Size) / 2f,
                    at.Y + (MovingPictures.Height - MovingPictures.Size) / 2f);
                batch.Draw(texture, corner, null, Color.White, 0, Vector2.Zero, MovingPictures.Size / (float)MovingPictures.TextureSize,
                    SpriteEffects.None, 0);
            }
            batch.End();
            // All frames pass within one Draw call, so each has to be presented by hand.
            GraphicsDevice.Present();
        });
        Exit();
    }
}
