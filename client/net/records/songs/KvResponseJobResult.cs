/*
 * Sends idol ids and takes back one, -1 until set.
 */
namespace Troupe.Client;

/// <summary>Request of JOB_RESULT.</summary>
public class KvRequestJobResult
{
    public List<int> character_ids = [];
}

public class KvResponseJobResult
{
    public int characterId = -1;
}
