namespace Troupe.Client;

/// <summary>The faces of the tabs, at rest and selected. It owns its pictures.</summary>
public class KvScreenGashaTabSpriteSet(string mbrSpriteName, Sprite?[] mbrIdleTabSprites, Sprite?[] mbrActiveTabSprites)
{
    public enum eSPRITE_POS { LEFT, CENTER, RIGHT }

    public string GetSpriteName() => mbrSpriteName;

    public Sprite? Get(eSPRITE_POS pos, bool isActive) => (isActive ? mbrActiveTabSprites : mbrIdleTabSprites)[(int)pos];

    public void DestroyAllSprites()
    {
        foreach (var sprite in mbrIdleTabSprites.Concat(mbrActiveTabSprites)) KvTextureGC.Destroy(sprite);
        mbrIdleTabSprites = [];
        mbrActiveTabSprites = [];
    }
}
