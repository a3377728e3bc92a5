namespace Troupe.Client;

/// <summary>Asks whether the player would rate the game, and closes once the server has the answer.</summary>
public class KvDialogReview : Component
{
    private static string s_SpritePath = "", s_Description = "";

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonOK, buttonClose;
    [Set] public Image imagePicture;
    [Set] public Text textDescription;

    private bool mbrIsAnswering;

    public static void SetInputParam(string spritePath, string description) => (s_SpritePath, s_Description) = (spritePath, description);

    protected override void OnCreated()
    {
        textDescription.Content = s_Description;
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvSpriteManager.RequestSprite(s_SpritePath,
            imagePicture.Expect(cbThen: KvLoadingManager.EndLoading), Object.Name, Object.Name));
    }

    protected override void OnStarted()
    {
        buttonOK.OnClickUp(() => Answer(true));
        buttonClose.OnClickUp(() => Answer(false));
        thisDialog.OnBackKeyPressed(() => Answer(false));
    }

    protected override void OnDestroyed() => KvTextureGC.Destroy(imagePicture.Sprite);

    private void Answer(bool bIsReviewed)
    {
        if (mbrIsAnswering) return;
        mbrIsAnswering = true;
        KvAPIManager.ReqAPI<KvResponseDoReview>(KvAPIDef.eAPITYPE.DO_REVIEW, _ =>
        {
            if (!IsDestroyed) thisDialog.CloseDialog();
        }, new KvRequestDoReview { isReviewed = bIsReviewed }, _ =>
        {
            mbrIsAnswering = false;
            return false;
        });
    }
}
