namespace Troupe.Client;

/// <summary>How the audience's glow sticks can move, and the colours that they begin with. All who name its file share it.</summary>
public class ZlCyalumeParameter : EngineObject
{
    /// <summary>One way of waving, baked into pictures that run through its length from left to right.</summary>
    public class AnimationClipTexture
    {
        public Texture? animPosTexture, animRotTexture;

        /// <summary>Seconds.</summary>
        public float length = 1;
    }

    public List<AnimationClipTexture> animationClipTextures = [];

    /// <summary>By slot; each stick belongs to one.</summary>
    public List<Color> colors = [];
}
