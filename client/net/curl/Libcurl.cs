using System.Runtime.InteropServices;

namespace Velto.CurlClient;

/// <summary>
/// The calls into the system's libcurl. <c>curl_easy_setopt</c> takes its value as a variable argument, hence one
/// form for each type. All that concern a transfer are made by the worker of <see cref="CurlManager"/>.
/// </summary>
internal static unsafe partial class Libcurl
{
    private const string Library = "libcurl.so.4";
    private const int CURL_GLOBAL_ALL = 3;

    static Libcurl() => curl_global_init(CURL_GLOBAL_ALL);

    [LibraryImport(Library)]
    private static partial int curl_global_init(nint flags);

    [LibraryImport(Library)]
    internal static partial nint curl_easy_init();

    [LibraryImport(Library)]
    internal static partial void curl_easy_cleanup(nint easy);

    [LibraryImport(Library, EntryPoint = "curl_easy_setopt")]
    internal static partial int SetOption(nint easy, CURLOPT option, nint value);

    [LibraryImport(Library, EntryPoint = "curl_easy_setopt", StringMarshalling = StringMarshalling.Utf8)]
    internal static partial int SetOption(nint easy, CURLOPT option, string value);

    [LibraryImport(Library, EntryPoint = "curl_easy_getinfo")]
    internal static partial int GetInfo(nint easy, CURLINFO info, out nint value);

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    internal static partial nint curl_slist_append(nint list, string line);

    [LibraryImport(Library)]
    internal static partial void curl_slist_free_all(nint list);

    [LibraryImport(Library)]
    internal static partial nint curl_multi_init();

    [LibraryImport(Library)]
    internal static partial int curl_multi_cleanup(nint multi);

    [LibraryImport(Library)]
    internal static partial int curl_multi_setopt(nint multi, int option, nint value);

    [LibraryImport(Library)]
    internal static partial int curl_multi_add_handle(nint multi, nint easy);

    [LibraryImport(Library)]
    internal static partial int curl_multi_remove_handle(nint multi, nint easy);

    [LibraryImport(Library)]
    internal static partial int curl_multi_perform(nint multi, out int running);

    [LibraryImport(Library)]
    internal static partial CurlMsg* curl_multi_info_read(nint multi, out int left);

    [LibraryImport(Library)]
    internal static partial nint curl_share_init();

    [LibraryImport(Library)]
    internal static partial int curl_share_setopt(nint share, int option, nint value);
}
