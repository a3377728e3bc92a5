namespace Troupe.Client;

/// <summary>A file that is being read; see <see cref="KvFileAsync"/>.</summary>
public class KvFileAsyncRequest
{
    public bool isDone;

    /// <summary>The file cannot be read; it will never be done.</summary>
    public bool isFailed;

    /// <summary>Null until done.</summary>
    public byte[]? bytes;
}
