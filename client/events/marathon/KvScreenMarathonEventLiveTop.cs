namespace Troupe.Client;

/// <summary>Where an event's live is chosen.</summary>
public class KvScreenMarathonEventLiveTop : Component
{
    public static void SetMarathonId(int marathonId, int liveLevelId) { }

    public static void SetCallbackOnStart(Action? callback) { }
}
