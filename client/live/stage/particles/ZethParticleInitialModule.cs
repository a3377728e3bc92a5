namespace Troupe.Client;

/// <summary>The colours among which a particle's seed chooses.</summary>
public class ZethParticleInitialModule
{
    public const int s_CACHECOLOR_NUM = 16;

    public List<Color> cacheStartColor = [];

    public void InitCache() => cacheStartColor = [];

    /// <summary>Each one once, and none when it is full.</summary>
    public void AddStartColor(Color color)
    {
        if (cacheStartColor.Count < s_CACHECOLOR_NUM && !cacheStartColor.Contains(color)) cacheStartColor.Add(color);
    }

    /// <summary>White while it has none.</summary>
    public Color GetStartColorByRandomSeed(uint uSeed) =>
        cacheStartColor.Count == 0 ? Color.White : cacheStartColor[(int)(uSeed % cacheStartColor.Count)];
}
