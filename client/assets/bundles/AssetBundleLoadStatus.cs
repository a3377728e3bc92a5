namespace Vorlane.AssetBundleSystem;

/// <summary>How far a bundle is. The numbers rise with it.</summary>
public enum AssetBundleLoadStatus
{
    Error = -2, Unloaded = -1, None = 0, Wait = 1, AssetBundleLoading = 2, AssetBundleLoaded = 3, AssetLoading = 4, Complete = 5
}
