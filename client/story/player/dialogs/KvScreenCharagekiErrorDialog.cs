namespace Troupe.Client;

/// <summary>Says that the story cannot go on, and ends it when it closes.</summary>
public class KvScreenCharagekiErrorDialog : KvDialogCharagekiWithAnim
{
    protected override void cbOK() => CloseDialog();

    protected override void InternalCbOnPopDownEnd() => Kv.CharagekiManager.EndCharagekiImmediately();
}
