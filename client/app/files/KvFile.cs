namespace Troupe.Client;

/// <summary>Whole files, without exceptions.</summary>
public static class KvFile
{
    /// <summary>
    /// Writes a file and the folders above it. An existing file stays as it is unless forced; that counts as written.
    /// False when it could not be written.
    /// </summary>
    public static bool WriteAllBytes(string filePath, byte[] data, bool forceOverwrite = true)
    {
        try
        {
            if (forceOverwrite || !File.Exists(filePath)) Files.Write(filePath, data);
            return true;
        }
        catch (Exception e)
        {
            Log.Warning($"{filePath} could not be written: {Files.Describe(e)}");
            return false;
        }
    }
}
