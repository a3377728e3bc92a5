/*
 * One list entry through which KvLocalDataSource turns its dictionary into storable form and back.
 */
namespace Troupe.Client;

public sealed class KvLocalDataKeyValuePair
{
    public string key = "";
    public KvLocalDataValue value = new();
}
