namespace Troupe.Client;

/// <summary>Opens the sound device with the game, so that the first tap does not have to wait for it.</summary>
public class KvAudioRuntimeInitializer : Component
{
    protected override void OnStarted() => Sound.Open();
}
