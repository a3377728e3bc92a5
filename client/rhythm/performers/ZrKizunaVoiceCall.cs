namespace Troupe.Client;

/// <summary>Lets the clips of bond scenes call for the names.</summary>
public class ZrKizunaVoiceCall : Component
{
    public void VoiceCall(int sId) => ZrRhythmViewPresenter.CallKizunaVoice(sId);
}
