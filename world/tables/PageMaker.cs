/*
 * Offers each page embedded in the assembly as a file of the world. List sorts the names, and a
 * page's folder decides whether it becomes a download or a page.
 */
using System.Text;

namespace Troupe.World.Tables;

/// <summary>The pages of the game's page view, from the folder pages: help, news, and the legal notes, which are downloads.</summary>
internal sealed class PageMaker : IMaker
{
    private const string Folder = "pages/", Notes = "corporate/", Ending = ".html";

    public IEnumerable<WorldFile> List()
    {
        var assembly = typeof(PageMaker).Assembly;
        foreach (string source in assembly.GetManifestResourceNames().Where(x => x.StartsWith(Folder, StringComparison.Ordinal))
            .Order(StringComparer.Ordinal))
        {
            // "pages/corporate/a.html" becomes "corporate/a". The ending is cut by length, so each
            // resource in the folder must have it.
            string name = source[Folder.Length..^Ending.Length].Replace('\\', '/');
            yield return name.StartsWith(Notes, StringComparison.Ordinal)
                ? WorldFile.Asset($"System/Corporate/{name[Notes.Length..]}{Ending}", Read, cost: 1)
                : WorldFile.Page(name, Read);

            // Handed over as a function, so the text is read only when the file is wanted. The
            // reader drops a byte order mark.
            byte[] Read()
            {
                using var reader = new StreamReader(assembly.GetManifestResourceStream(source)!);
                return Encoding.UTF8.GetBytes(reader.ReadToEnd());
            }
        }
    }
}
