/*
 * Wraps a list of file entries; generating and copying each build a new list around the same entry
 * objects, so an entry resolved through one holder is resolved in the other too.
 */
namespace Troupe.Client;

/// <summary>A drama's list of files, which lies in its bundle.</summary>
public class KvCharagekiDependencyHolder
{
    public const string c_ASSET_NAME = "dependencies";

    public List<KvCharagekiDependencyAssetInfo> mbrCharagekiAssetsInfo = [];

    public static KvCharagekiDependencyHolder GenerateDependencyHolder(IEnumerable<KvCharagekiDependencyAssetInfo> entries) =>
        new() { mbrCharagekiAssetsInfo = [.. entries] };

    public List<KvCharagekiDependencyAssetInfo> GetDependencyAssetInfo() => mbrCharagekiAssetsInfo;

    public void CopyTo(KvCharagekiDependencyHolder other) => other.mbrCharagekiAssetsInfo = [.. mbrCharagekiAssetsInfo];
}
