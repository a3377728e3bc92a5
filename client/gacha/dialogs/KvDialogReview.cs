/*
 * Sends the player's yes or no to the server and closes on its reply. The picture and text come
 * through SetInputParam, which must run before the dialog is requested. Leaving by the close
 * button or the back key counts as a no.
 */
namespace Troupe.Client;

/// <summary>Asks whether the player would rate the game, and closes once the server has the answer.</summary>
public class KvDialogReview : Component
{
    private static readonly KvHandover<(string SpritePath, string Description)> s_input = new(("", ""));

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonOK, buttonClose;
    [Set] public Image imagePicture;
    [Set] public Text textDescription;

    private bool mbrIsAnswering;

    public static void SetInputParam(string spritePath, string description) => s_input.Leave((spritePath, description));

    protected override void OnCreated()
    {
        (string spritePath, textDescription.Content) = s_input.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvSpriteManager.RequestSprite(spritePath,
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
        // Further taps are ignored while an answer is under way, so only one is sent at a time.
        if (mbrIsAnswering) return;
        mbrIsAnswering = true;
        KvAPIManager.ReqAPI<KvResponseDoReview>(KvAPIDef.eAPITYPE.DO_REVIEW, _ =>
        {
            if (!IsDestroyed) thisDialog.CloseDialog();
        }, new KvRequestDoReview { isReviewed = bIsReviewed }, _ =>
        {
            // A failed request frees the dialog for another try; after a success the flag stays
            // set while it closes.
            mbrIsAnswering = false;
            return false;
        });
    }
}
