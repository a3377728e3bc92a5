namespace Troupe.Client;

/// <summary>Remembers pictures that somebody received, to release them all together.</summary>
public class KvSpriteDestroyer
{
    private readonly List<Sprite?> spriteList = [];

    public Sprite? Regist(Sprite? sprite)
    {
        spriteList.Add(sprite);
        return sprite;
    }

    public void Destroy()
    {
        foreach (var sprite in spriteList)
            if (sprite != null) KvTextureGC.Destroy(sprite);
        spriteList.Clear();
    }
}
