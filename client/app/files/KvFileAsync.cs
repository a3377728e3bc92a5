/*
 * Loads a file in a routine on a scene object made for it, so the work is spread over frames.
 * ReadAllBytes hands out the request at once; Read then calls ReadPortion step by step until it
 * returns false, closes the file and destroys the scene object. Caller and reader share just the
 * request, which ends as done or as failed.
 */
using System.Collections;

namespace Troupe.Client;

/// <summary>Reads a large file in portions, one each frame.</summary>
public class KvFileAsync : Component
{
    public const int c_MULTIBYTE_READ = 32768;

    private readonly KvFileAsyncRequest m_pRequest = new();
    private FileStream? m_pFile;
    private byte[] m_pBytes = [];
    private int m_sRead;

    /// <summary>Starts reading; poll the request until it is done or failed.</summary>
    public static KvFileAsyncRequest ReadAllBytes(string pFullPath)
    {
        var reader = new SceneObject($"[KvFileAsync] Load : {Path.GetFileName(pFullPath)}").Add<KvFileAsync>();
        reader.StartRoutine(reader.Read(pFullPath));
        return reader.m_pRequest;
    }

    public KvFileAsyncRequest GetRequest() => m_pRequest;

    private IEnumerator Read(string pFullPath)
    {
        yield return null;
        while (ReadPortion(pFullPath)) yield return null;
        m_pFile?.Dispose();
        Destroy(Object);
    }

    /// <summary>False once there is nothing more to read.</summary>
    private bool ReadPortion(string pFullPath)
    {
        try
        {
            if (m_pFile is null)
            {
                m_pFile = new FileStream(pFullPath, FileMode.Open, FileAccess.Read, FileShare.Read);
                // The array is not zeroed, so it reaches the request only once it is wholly
                // filled.
                m_pBytes = GC.AllocateUninitializedArray<byte>((int)m_pFile.Length);
            }
            // A file of 70000 bytes takes portions of 32768, 32768 and 4464, and a fourth call
            // publishes them; an empty file is done on the first call.
            if (m_sRead < m_pBytes.Length)
            {
                int portion = Math.Min(c_MULTIBYTE_READ, m_pBytes.Length - m_sRead);
                m_pFile.ReadExactly(m_pBytes, m_sRead, portion);
                m_sRead += portion;
                return true;
            }
            m_pRequest.bytes = m_pBytes;
            m_pRequest.isDone = true;
        }
        catch (Exception e)
        {
            m_pRequest.isFailed = true;
            Log.Exception(e, this);
        }
        return false;
    }

    /// <summary>
    /// Closes the file also when the object goes before Read has ended; a second Dispose does no
    /// harm.
    /// </summary>
    protected override void OnDestroyed() => m_pFile?.Dispose();
}
