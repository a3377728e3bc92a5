namespace Troupe.Client;

/// <summary>What the opener of the live settings hands over: the record to edit, and the ways back from its excursions.</summary>
public interface KvDialogLiveSettingParam
{
    /// <summary>Always the same object, with all that has not been saved yet.</summary>
    KvLocalDataLiveSetting GetLiveSetting();

    /// <summary>Before the screen that measures the timing is requested.</summary>
    void cbOnReqRhythmTrim();

    /// <summary>Before the practice live is requested.</summary>
    void cbOnReqPracticeLive();
}
