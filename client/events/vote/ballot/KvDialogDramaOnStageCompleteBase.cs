using static Troupe.Client.KvDialogDramaOnStageConfirmUseVoteItem;
using Task = System.Threading.Tasks.Task;

namespace Troupe.Client;

/// <summary>Shows a vote that has been counted. It can be shared as a picture, once all that belongs in that has arrived.</summary>
public abstract class KvDialogDramaOnStageCompleteBase : KvDialogDramaOnStageBase
{
    /// <summary>The picture to share: a layout that stays hidden in the dialog, and what draws a copy of it.</summary>
    public sealed class ScreenShotSettings
    {
        public SceneObject rigTemplate, screenShotObject;
        public Image logo, copyRight;
        public Text dosTitle, motifGenre, voteDescription, userName;
    }

    private const string c_FILE_NAME = "ShareScreenShot.png";
    private const int c_WIDTH = 1334, c_HEIGHT = 750;

    [Set] public KvButtonFast okButton, shareButton;
    [Set] public Text description, motifGenre;
    [Set] public ScreenShotSettings screenShotSettings = new();

    private KvFixedResolutionScreenShot? screenShot;
    private KvSpriteCache? copyRightCache;
    private KvLoadCounter pictures = null!;

    protected abstract KvMasterDramaOnStageMotif Motif { get; }

    protected abstract int ShareMessageId { get; }

    /// <summary>Of the dialog's text and of the picture's; both take the quantity.</summary>
    protected abstract (string Dialog, string Picture) DescriptionCodes { get; }

    /// <summary>Whatever the picture waits for besides its loads.</summary>
    protected virtual bool IsChoiceShown => true;

    /// <summary>Fills in the logo and what was voted for.</summary>
    protected abstract void ShowChoice(KvLoadCounter loads);

    protected override void OnCreated()
    {
        base.OnCreated();
        KvLoadingManager.SetLoadingProcessOnAwake(CbOnLoading);
    }

    protected override void OnStarted() => KvAwait.Start(PrepareScreenShot());

    protected override void OnLeft()
    {
        AbandonVote();
        KvScreenDramaOnStage.I?.UpdateUI();
    }

    /// <summary>Here and not on closing: a change of screen takes the dialog away without that.</summary>
    protected override void OnDestroyed()
    {
        copyRightCache?.Unload();
        if (screenShot != null) Destroy(screenShot.Object);
    }

    private void CbOnLoading()
    {
        var shot = screenShotSettings;
        okButton.OnClickUp(Dialog.CloseDialog);
        shareButton.OnClickUp(Share);
        shareButton.SetUsable(false);
        description.Content = KvLocalizeManager.Format(DescriptionCodes.Dialog, UseItemQuantity);
        shot.voteDescription.Content = KvLocalizeManager.Format(DescriptionCodes.Picture, UseItemQuantity);
        motifGenre.Content = shot.motifGenre.Content = Motif.genre;
        shot.dosTitle.Content = KvDramaOnStageMasterFinder.Drama.title;
        shot.userName.Content = Text.Plain(KvUserData.GetUserDataCommon().Name.Value);

        pictures = new(this, _ => { });
        ShowChoice(pictures);
        if (KvCopyRightImageSynthesis.CopyRightPath is { } notice)
            (copyRightCache = new(notice, true)).GetAsync(shot.copyRight.Expect(true, pictures.Add()));
        pictures.Seal();
        screenShot = KvDef.Create<KvFixedResolutionScreenShot>(shot.rigTemplate, null);
        KvLoadingManager.EndLoading();
    }

    private async Task PrepareScreenShot()
    {
        await Frames.Until(() => pictures.IsDone && IsChoiceShown, Lifetime);
        screenShot!.Init(c_WIDTH, c_HEIGHT, screenShotSettings.screenShotObject);
        shareButton.SetUsable(true);
    }

    private void Share() => DefaultSharer.Share(
        KvMasterManager.GetMasterDataSingle<KvMasterShareMessages>(ShareMessageId)?.message ?? "", screenShot!.Capture(c_FILE_NAME));
}
