using Microsoft.AspNetCore.Http;
using Troupe.Engine;
using Troupe.World;

namespace Troupe.Server;

/// <summary>Hands out the world's files, and the pages that the game shows in its page view.</summary>
internal sealed class DownloadEndpoint(WorldFolder? folder, Task<Publication?> world, TimeProvider clock)
{
    public async Task Handle(HttpContext http)
    {
        string path = http.Request.Path.Value!.TrimStart('/');
        byte[]? file = await world is { } content ? await content.Read(path) : null;
        string type = "application/octet-stream";
        if (file is null)
        {
            file = ReadPage(path);
            type = "text/html; charset=utf-8";
        }
        http.Response.StatusCode = file is null ? StatusCodes.Status404NotFound : StatusCodes.Status200OK;
        http.Response.ContentType = type;
        http.Response.ContentLength = file?.Length ?? 0;
        if (file is not null) await http.Response.Body.WriteAsync(file, http.RequestAborted);
    }

    /// <summary>"helps/3" is the file helps/3.html among the world's pages; today's news are written when they are asked for.</summary>
    private byte[]? ReadPage(string path)
    {
        if (folder is null) return null;
        try
        {
            string file = Files.Inside(folder.Pages, path.Trim('/') + ".html");
            long now = clock.GetUtcNow().ToUnixTimeSeconds();
            string? page = File.Exists(file) ? News.Fill(File.ReadAllText(file), now) : News.Page(path, now);
            return page is null ? null : System.Text.Encoding.UTF8.GetBytes(page);
        }
        catch (IOException) { return null; }
    }
}
