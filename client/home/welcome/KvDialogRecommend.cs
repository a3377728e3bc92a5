/*
 * Shows one recommendation of the server as a dialog and stores its id locally, so that it is not
 * offered again. A caller picks one with ShouldDisplayRecommendDialog and leaves it with
 * SetInputParameter before the dialog is created. OnCreated takes it over and requests the
 * pictures; OnStarted marks it as viewed and wires the buttons.
 */
using System.Diagnostics.CodeAnalysis;

namespace Troupe.Client;

/// <summary>A picture that the server recommends, with a button that leads there. Each is shown once.</summary>
public class KvDialogRecommend : Component
{
    public enum eBUTTON_TYPE { NONE, IMAGE, GRAY, BLUE }

    private const string c_VIEWED_ID_LIST_KEY = "VIEWED_RECOMMEND_DATA";

    private static readonly KvHandover<(KvResponseRecommendation Recommendation, Action? OnClose, Action? OnReqScreen)> s_input =
        new((new(), null, null));

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton, reqScreenButton;
    [Set] public Image background, buttonImage;
    [Set] public Box buttonFace;
    [Set] public Text buttonText;
    public KvRecommendDialogButton blueBtn = new(), grayBtn = new();

    private readonly KvSpriteManagerHelper sprites = new();
    private KvResponseRecommendation recommendation;
    private Action? cbClose, cbReqScreen;

    private eBUTTON_TYPE ButtonType => (eBUTTON_TYPE)recommendation.buttonType;

    private static int[] ViewedIds => KvLocalDataManager.LoadUserClassOrNew<KvRecommendDataCache>(c_VIEWED_ID_LIST_KEY).viewedRecommendIds;

    /// <param name="cbClose">Runs when the player closes it.</param>
    /// <param name="cbReqScreen">Runs when she has followed its link.</param>
    public static void SetInputParameter(KvResponseRecommendation pRecommend, Action? cbClose, Action? cbReqScreen) =>
        s_input.Leave((pRecommend, cbClose, cbReqScreen));

    /// <summary>Finds the first one that has not been shown.</summary>
    public static bool ShouldDisplayRecommendDialog([NotNullWhen(true)] out KvResponseRecommendation? pRecommend,
        List<KvResponseRecommendation> pRecommendations)
    {
        // Keeps the server's order: of the ids 4, 7 and 9, with 4 already viewed, 7 is taken. An
        // empty list gives null.
        pRecommend = pRecommendations.ExceptBy(ViewedIds, x => x.id).FirstOrDefault();
        return pRecommend is not null;
    }

    /// <summary>
    /// Rewrites the whole stored list; Union keeps the earlier ids and adds this one only if it is
    /// new.
    /// </summary>
    public static void SaveRecommendId(int sId) =>
        KvLocalDataManager.SaveUserClass(new KvRecommendDataCache { viewedRecommendIds = [.. ViewedIds.Union([sId])] },
            c_VIEWED_ID_LIST_KEY);

    protected override void OnCreated()
    {
        (recommendation, cbClose, cbReqScreen) = s_input.Take();
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            List<string> paths = [recommendation.imagePath];
            // Has to come second, because the callback reads the background at 0 and the button at
            // 1. For the other types there is no index 1, and the button's sprite becomes null.
            if (ButtonType == eBUTTON_TYPE.IMAGE) paths.Add(recommendation.buttonImagePath);
            sprites.RequestSprites(paths, loads.Add<List<Sprite?>>(got =>
            {
                background.Sprite = got[0];
                buttonImage.Sprite = got.ElementAtOrDefault(1);
            }), "", true);
        });
    }

    protected override void OnStarted()
    {
        // Marked on showing rather than on closing, so following the link counts as viewed too.
        SaveRecommendId(recommendation.id);
        thisDialog.OnBackKeyPressed(CbCloseDialog);
        closeButton.OnClickUp(CbCloseDialog);
        // Without a button type or a valid link the button is hidden, and closing is all that is
        // left.
        if (ButtonType == eBUTTON_TYPE.NONE || KvBannerLinkFactory.Create(recommendation.linkTo) is not { isValid: true } link)
        {
            reqScreenButton.Object.Active = false;
            return;
        }
        SetButtonImage();
        reqScreenButton.OnClickUp(() =>
        {
            link.MakeTransition();
            // Closes directly, not through CbCloseDialog, so cbClose does not run when the link is
            // followed.
            if (link.callbackType == KvBannerLinkBase.eCALLBACK_TYPE.REQ_DIALOG) thisDialog.CloseDialog();
            cbReqScreen?.Invoke();
        });
    }

    protected override void OnDestroyed() => sprites.Destroy();

    private void SetButtonImage()
    {
        buttonImage.Object.Active = ButtonType == eBUTTON_TYPE.IMAGE;
        buttonFace.Object.Active = !buttonImage.Object.Active;
        buttonImage.UseNativeSize();
        // Every type but GRAY takes the blue look, even a number the enum does not name; for IMAGE
        // the coloured face is hidden anyway.
        var look = ButtonType == eBUTTON_TYPE.GRAY ? grayBtn : blueBtn;
        buttonFace.Color = look.topColor;
        buttonFace.Lower = look.bottomColor;
        buttonText.Content = recommendation.buttonText;
        buttonText.Color = look.textColor;
        buttonText.OutlineColor = look.outlineColor;
    }

    /// <summary>
    /// Shared by the back key and the close button; the callback runs before the dialog closes.
    /// </summary>
    private void CbCloseDialog()
    {
        cbClose?.Invoke();
        thisDialog.CloseDialog();
    }
}
