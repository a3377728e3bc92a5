namespace Troupe.Client;

/// <summary>Asks whether the rest of the story is to be skipped.</summary>
public class KvScreenCharagekiSkipDialog : KvDialogCharagekiWithAnim
{
    private static readonly KvHandover<bool> s_hidesSubText = new();

    [Set] public SceneObject goSubText;

    /// <summary>The next one does not say that stories can be read again.</summary>
    public static void SetInputParam(bool bHideSubText) => s_hidesSubText.Leave(bHideSubText);

    protected override void OnCreated() => goSubText.Active = !s_hidesSubText.Take();

    protected override void cbOK()
    {
        KvScreenCharageki.SetCharagekiSkipFlag(true);
        Kv.CharagekiManager.EndCharageki();
        CloseDialog();
    }
}
