namespace Troupe.Client;

/// <summary>Signs the game up for push messages.</summary>
public class KvPushInitializer : Component
{
    protected override void OnCreated() => KvOutsideServices.Events.Add("Push: initialized");
}
