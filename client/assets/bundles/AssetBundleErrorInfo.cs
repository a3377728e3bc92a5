namespace Vorlane.AssetBundleSystem;

/// <summary>A load that failed.</summary>
public sealed record AssetBundleErrorInfo(AssetHandle TheHandle);
