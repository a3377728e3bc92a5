/*
 * Shows one memorial card of the player's and lets its two sides be turned, each with its own
 * voice and share message. OnCreated takes the card and requests both pictures, and OnStarted
 * wires the buttons. isCardFront decides which ids WordId and ShareMessageId give, so Turn flips
 * it before the buttons are set again. currentWord is the voice file last asked for and
 * playingVoiceSource the voice now heard; OnFrame watches the latter to free the voice button.
 */
using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <summary>A memorial card in the player's hand: it can be turned, heard, shared and, if it has a film, watched.</summary>
public class KvDialogMemorialCard : Component
{
    private static readonly KvHandover<KvResponseMemorialCard> s_card = new();

    [Set] public KvDialog thisDialog;
    [Set] public Image memorialCardFront, memorialCardBack;
    [Set] public KvButtonFast switchButton, voiceButton, closeButton, shareButton, movieButton;
    [Set] public Text comment, producerName;
    [Set] public ClipPlayer memorialCardAnimation;
    public string openAnimName = "", frontToBackAnimName = "", backToFrontAnimName = "";

    private KvResponseMemorialCard card;
    private KvMasterMemorialCard masterMemorialCard;
    private KvMasterWords? currentWord;
    private KvAudioSource? playingVoiceSource;
    private bool isCardFront = true;

    public static void SetInputParameter(KvResponseMemorialCard pMemorialCard) => s_card.Leave(pMemorialCard);

    /// <summary>
    /// Follows the side in view; 0 means that the side has no voice.
    /// </summary>
    private int WordId => isCardFront ? masterMemorialCard.frontWordId : masterMemorialCard.backWordId;

    private int ShareMessageId => isCardFront ? masterMemorialCard.frontShareMessageId : masterMemorialCard.backShareMessageId;

    protected override void OnCreated()
    {
        card = s_card.Take();
        // The card must have a master row, as everything after this reads it unchecked.
        masterMemorialCard = card.GetMasterMemorialCard()!;
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            // Both sides are requested at once, so Turn has nothing to load.
            masterMemorialCard.RequestCardFront(loads.Add(memorialCardFront.Expect(true)));
            masterMemorialCard.RequestCardBack(loads.Add(memorialCardBack.Expect(true)));
        });
    }

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        voiceButton.OnClickUp(PlayVoice);
        switchButton.OnClickUp(Turn);
        shareButton.OnClickUp(() => KvCopyRightImageSynthesis.Share(ShareMessageId, masterMemorialCard.title));
        movieButton.OnClickUp(PlayMovie);
        ShowComments(card.comments);
        ShowButtonsOfSide();
        switchButton.Object.Active = masterMemorialCard.backImagePath.Length > 0;
        movieButton.Object.Active = masterMemorialCard.moviePath.Length > 0;
        if (movieButton.Object.Active) voiceButton.Object.Active = false;
        memorialCardAnimation.Play(openAnimName);
        // The group is null when the dialog is opened away from the memorial screen, and then
        // nothing is marked as viewed.
        KvScreenMemorialCardGroup.I?.SetViewedMemorial(masterMemorialCard.memorialId);
    }

    protected override void OnFrame()
    {
        if (playingVoiceSource == null || !playingVoiceSource.IsPlayEndVoice) return;
        playingVoiceSource = null;
        voiceButton.SetUsable(true);
    }

    protected override void OnDestroyed()
    {
        if (currentWord is not null)
        {
            StopVoice();
            KvUIAudioPlayer.UnloadVoice(currentWord.fileName);
        }
        masterMemorialCard.UnloadCardImage();
    }

    private void ShowComments(string[] pLines)
    {
        // This local is the master row and hides the field of the same name, which holds the
        // player's card.
        var card = masterMemorialCard;
        comment.Object.Active = producerName.Object.Active = pLines.Length > 0;
        comment.Content = Text.Plain(string.Join('\n', pLines));
        comment.Object.LocalPosition = new(card.commentPositionRight, card.commentPositionTop, 0);
        producerName.Content = Text.Plain(KvUserData.GetUserDataCommon().Name.Value);
        producerName.Object.LocalPosition = new(card.profileNamePositionRight, card.profileNamePositionTop, 0);
    }

    private void ShowButtonsOfSide()
    {
        switchButton.SwitchToggle(isCardFront);
        // One assignment sets both visibility and use. With a front word of 12 and a back word of
        // 0, the button shows on the front and is gone on the back. It also frees the button after
        // Turn has cut off a voice, which OnFrame no longer sees.
        voiceButton.SetUsable(voiceButton.Object.Active = WordId != 0);
        shareButton.Object.Active = ShareMessageId != 0;
    }

    private void Turn()
    {
        isCardFront = !isCardFront;
        memorialCardAnimation.Rewind();
        memorialCardAnimation.Play(isCardFront ? backToFrontAnimName : frontToBackAnimName);
        StopVoice();
        ShowButtonsOfSide();
    }

    private void PlayVoice()
    {
        if (KvMasterManager.GetMasterDataSingle<KvMasterWords>(WordId) is not { } word) return;
        StopVoice();
        // The file before is let go only if the new word lies in another one; the same file can be
        // played again.
        if (currentWord is not null && currentWord.fileName != word.fileName) KvUIAudioPlayer.UnloadVoice(currentWord.fileName);
        currentWord = word;
        voiceButton.SetUsable(false);
        KvUIAudioPlayer.RequestVoice(word.fileName, () =>
        {
            // Loading may end late. If the dialog is gone or another file has been asked for
            // since, this one is unloaded. If only the side was turned, nothing plays, and the
            // file stays with currentWord until it is replaced or the dialog goes.
            if (IsDestroyed || currentWord.fileName != word.fileName) KvUIAudioPlayer.UnloadVoice(word.fileName);
            else if (word.keyId == WordId)
            {
                playingVoiceSource = KvUIAudioPlayer.PlayVoice(word.fileName, word.cueName, false, 0, 0);
                // Without a source there is no end for OnFrame to wait for, so the button is freed
                // at once.
                voiceButton.SetUsable(playingVoiceSource == null);
            }
        }, Object.Name);
    }

    private void StopVoice()
    {
        KvUIAudioPlayer.StopVoice(0);
        playingVoiceSource = null;
    }

    private void PlayMovie()
    {
        movieButton.interactable = false;
        KvDialogMoviePlayer.SetUrl(masterMemorialCard.moviePath);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.MOVIE_PLAYER, closeCallback: () => KvWait.WaitFrame(1, () =>
        {
            // The card may have been closed during the frame of waiting, and then neither its
            // button nor the music is touched.
            if (IsDestroyed) return;
            KvUIAudioPlayer.PlayBgm(KvAcbManager.eBGM_CUE_ID.BGM0005_MYDESK_01, true, 0, KvAlbumScreens.c_BGM_FADE);
            movieButton.interactable = true;
        }));
    }
}
