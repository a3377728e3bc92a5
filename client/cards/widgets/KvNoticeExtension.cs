namespace Troupe.Client;

/// <summary>What the notices of a release have in common.</summary>
internal static class KvNoticeExtension
{
    /// <summary>Lets the dialog be closed by its button and, once it has popped up, by the stream's first value.</summary>
    /// <param name="cbOnCompleted">Runs when it has popped down.</param>
    /// <param name="eSound">Plays when it has popped up.</param>
    public static void Announce(this KvDialog pDialog, KvButtonFast pCloseButton, Observable<Unit>? pCloseSource, Action? cbOnCompleted,
        SeCueType? eSound = null)
    {
        IDisposable? listening = null;
        pCloseButton.OnClickUp(pDialog.CloseDialog);
        pDialog.SetOnPopUpEnd(() =>
        {
            if (eSound is { } sound) KvUIAudioPlayer.PlaySe(sound);
            listening = pCloseSource?.Take(1).Where(_ => pDialog != null).Subscribe(_ => pDialog.CloseDialog());
        });
        pDialog.SetOnPopDownEnd(() =>
        {
            listening?.Dispose();
            cbOnCompleted?.Invoke();
        });
    }
}
