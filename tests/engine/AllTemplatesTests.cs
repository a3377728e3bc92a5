/*
 * Runs the resource store's check over the shipped templates and joins what it finds into one
 * message, so a single run names all the problems. The type names of both assemblies are
 * registered first.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

/// <summary>Every template that the game ships with.</summary>
public sealed class AllTemplatesTests : GameTest
{
    [Fact]
    public void Each_template_is_built_and_bound_whole()
    {
        TypeNames.Add(typeof(KvDef).Assembly);
        TypeNames.Add(typeof(Game).Assembly);
        // A file a\b.xml becomes the resource path a/b, and the ordinal order keeps the message
        // stable.
        var problems = Directory.EnumerateFiles(Files.ShippedFolder, "*.xml", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(Files.ShippedFolder, file), null).Replace('\\', '/'))
            .Where(path => path != "Theme").Order(StringComparer.Ordinal)
            .SelectMany(Resources.Store.Check);
        string found = string.Join('\n', problems);
        Assert.True(found.Length == 0, found);
    }
}
