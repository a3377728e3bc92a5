namespace Troupe.Client;

/// <summary>The other request of UPDATE_PRODUCER_INFO.</summary>
public class KvRequsetRegisterBirthday
{
    public uint userId;
    public long birthday; // the date's midnight in UTC
}
