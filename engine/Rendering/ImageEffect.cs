namespace Troupe.Engine;

/// <summary>
/// Changes the picture of the camera on the same object after that has drawn. Several run in the order of their components; one
/// that is not enabled costs nothing. For the window the picture holds what the cameras with volume have drawn so far.
/// </summary>
public abstract class ImageEffect : Component
{
    /// <summary>While it renders: the camera's depths from 0 at the near plane to 1 at the far one, if its target has any.</summary>
    protected Texture? Depth { get; private set; }

    /// <summary>Must fill all of the destination; see <see cref="RenderTexture.Fill"/> and <see cref="RenderTexture.Borrow"/>.</summary>
    protected abstract void Render(RenderTexture source, RenderTexture destination);

    internal void Run(RenderTexture source, RenderTexture destination, Texture? depth)
    {
        Depth = depth;
        try { Render(source, destination); }
        catch (Exception e)
        {
            Log.Exception(e, this);
            destination.Fill(source);
        }
        Depth = null;
    }
}
