/*
 * Checks the entries' assets as they stand, so they must be resolved or constructed with their
 * objects beforehand.
 */
namespace Troupe.Client;

/// <summary>Finds the entries of a drama's list that lack their file.</summary>
public static class KvCharagekiDependencyHolderValidator
{
    public readonly record struct Result(IReadOnlyList<string> Paths)
    {
        public static Result Success { get; } = new([]);

        public bool HasError => Paths.Count > 0;
    }

    /// <summary>
    /// An empty path is reported whatever its asset; "a.png" is reported only while its object is
    /// null, and "a.acb" or a path without an ending passes without one.
    /// </summary>
    public static Result Validate(KvCharagekiDependencyHolder holder) => new(
    [
        .. from entry in holder.GetDependencyAssetInfo()
           let path = entry.GetAssetPath()
           where string.IsNullOrEmpty(path) || Path.GetExtension(path) is not ("" or ".acb" or ".awb") && entry.GetAssetObject() is null
           select string.IsNullOrEmpty(path) ? "(null path)" : path,
    ]);
}
