namespace Troupe.Client;

/// <summary>A song's title card with its time, in seconds.</summary>
public class ZtAssetBundleIntro
{
    public SceneObject? templateIntro;
    public float startTime, duration;
}
