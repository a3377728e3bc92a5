namespace Troupe.Client;

/// <summary>Asks whether the rest of the story is to be skipped.</summary>
public class KvScreenCharagekiSkipDialog : KvDialogCharagekiWithAnim
{
    private static bool s_HideSubText;

    [Set] public SceneObject goSubText;

    /// <summary>The next one does not say that stories can be read again.</summary>
    public static void SetInputParam(bool bHideSubText) => s_HideSubText = bHideSubText;

    protected override void InternalStart() => (goSubText.Active, s_HideSubText) = (!s_HideSubText, false);

    protected override void cbOK()
    {
        KvScreenCharageki.SetCharagekiSkipFlag(true);
        Kv.CharagekiManager.EndCharageki();
        CloseDialog();
    }
}
