/*
 * Runs one card of the home carousel through its show, with OnFrame as a small state machine that
 * takes at most one step a frame and only while the card is the current one. OnStarted picks the
 * card's group, the layout of the partners and the bubbles, then reports to the home screen.
 * Opening goes from picture to partners to bubbles, and closing the other way round. The talk
 * swings between PROCESS_PLAY_VOICE and PROCESS_WAIT_PLAY_VOICE until no bubble is left.
 * cbStopVoice, which the bubbles and partners also hold, breaks it off.
 */
using static Troupe.Client.KvScreenMyPageCutin;
using static Troupe.Client.KvScreenMyPageSerif;

namespace Troupe.Client;

/// <summary>
/// One idol of the home screen's carousel, with her bubble and her partners. While she is in the middle she goes through a small
/// process: the partners slide in, the bubbles pop up, and each says its line once, in the order of the talk.
/// </summary>
public class KvScreenMyPageCharaItem : Component
{
    /// <summary>
    /// The numbers do not give the order: PROCESS_MOVE_DOWN_CHARA comes before PROCESS_MOVE_CUTIN
    /// when the picture has to move first.
    /// </summary>
    public enum eCUTIN_PROCESS
    {
        PROCESS_NONE, PROCESS_MOVE_CUTIN, PROCESS_MOVE_DOWN_CHARA, PROCESS_POPUP_SERIF, PROCESS_CLOSE_SERIF, PROCESS_CLOSE_CUTIN,
        PROCESS_PLAY_VOICE, PROCESS_WAIT_PLAY_VOICE,
    }

    [Set] public KvScrollItem selflistItem;
    [Set] public KvButtonFast selfButton;
    [Set] public Image charaImage, bgImage;

    /// <summary>Lifts a picture that fills the screen once the controls are out of its way.</summary>
    [Set] public KvAnimPlayer charaImageAnim;

    /// <summary>
    /// At most one of these is used for a card; OnStarted chooses it by the number of partners and
    /// the side of the main figure.
    /// </summary>
    [Set] public KvScreenMyPageCutinManager singleLeftCutin, singleRightCutin, doubleLeftCutin, doubleRightCutin, leftAndRightCutin;

    /// <summary>Where a figure without a scene stands, and how large.</summary>
    public Vector2 standingPosition;

    public float standingScale = 1;

    /// <summary>The main bubble first.</summary>
    private readonly List<KvScreenMyPageSerif> serifs = [];

    private KvScreenMyPageCutinGroup cutinDataGroup;
    /// <summary>
    /// Null when the card has no partners; the steps then pass over it.
    /// </summary>
    private KvScreenMyPageCutinManager? currentCutin;
    private KvScreenMyPageSerif? serifWindow, currentPopUpSerif;
    private eCUTIN_PROCESS cutinProcess;
    /// <summary>
    /// True once all have spoken. It keeps the talk from starting again when the bubbles pop up
    /// anew, until ResetItem clears it.
    /// </summary>
    private bool isAutoPlayVoice;
    private float currentPlayVoiceTimer;
    /// <summary>
    /// The lowest talkOrder that may still speak.
    /// </summary>
    private int autoVoiceCount;
    private Action? onFinishPlayingVoice;

    private static KvScreenMyPage Home => KvScreenMyPage.I!;

    private bool HasFullSprite => cutinDataGroup.mainCutData.cardData.GetMasterCard().HasFullSprite();

    public void SetTapEvent(Action callback) => selfButton.OnClickUp(callback);

    /// <summary>Runs once, when all have spoken.</summary>
    public void SetOnPlayingVoiceFinished(Action? callback) => onFinishPlayingVoice = callback;

    public void SetCutInProcess(eCUTIN_PROCESS eProcess) => cutinProcess = eProcess;

    public void PlayCutinAnimation(bool bMoveDownChara) =>
        cutinProcess = bMoveDownChara ? eCUTIN_PROCESS.PROCESS_MOVE_DOWN_CHARA : eCUTIN_PROCESS.PROCESS_MOVE_CUTIN;

    public void PlayReverseCutinAnimation() => cutinProcess = eCUTIN_PROCESS.PROCESS_CLOSE_SERIF;

    public bool IsCutinAnimation() => currentCutin != null && !currentCutin.IsEndCutinAnimation();

    /// <summary>
    /// Without bubbles TrueForAll is true, so nothing counts as moving.
    /// </summary>
    public bool IsSerifAnimation() => !serifs.TrueForAll(serif => serif.IsEndAnimation());

    public bool IsEndAllCutinAnimation() => !IsCutinAnimation() && !IsSerifAnimation();

    public void SetActiveBg(bool bActive) => bgImage.Enabled = bActive;

    /// <summary>She is about to leave: all fall silent, and the partners go.</summary>
    public void ResetItem()
    {
        KvUIAudioPlayer.StopVoice(0);
        cbStopVoice();
        // Lets her talk from the start when she next comes to the middle.
        isAutoPlayVoice = false;
        if (currentCutin != null) currentCutin.Object.Active = false;
    }

    protected override void OnStarted()
    {
        var groups = Home.GetCutinDataList();
        // Items may outnumber the groups: with two groups, items 0, 1 and 2 get groups 0, 1 and 0.
        // The list must hold at least one, as its count is the divisor.
        cutinDataGroup = groups[selflistItem.itemIndex % groups.Count];
        KvDef.GetCardCostumeFromUserCard(cutinDataGroup.mainCutData.cardData).GetSpriteFullScreen(charaImage.Expect(true, PlacePicture));
        if (HasFullSprite) charaImageAnim.InitFirstFrameForAllObject();

        // The first arm that fits wins, so the cases for one partner must stand before those that
        // look only at the side. Two partners with mainAlign 1 pass the first four arms and get
        // leftAndRightCutin; any larger number is treated like two.
        currentCutin = (cutinDataGroup.subCutData.Count, cutinDataGroup.talkLayout.mainAlign) switch
        {
            (0, _) => null,
            (1, 0) => singleRightCutin,
            (1, _) => singleLeftCutin,
            (_, 0) => doubleRightCutin,
            (_, 1) => leftAndRightCutin,
            _ => doubleLeftCutin,
        };
        if (currentCutin != null)
        {
            currentCutin.Object.Active = true;
            currentCutin.SetCardData(cutinDataGroup, cbStopVoice);
        }
        // Collects the partners' bubbles from currentCutin, so it has to follow the choice above
        // and SetCardData.
        CreateSerifs();
        Home.InitCharaItem(this);
    }

    private void PlacePicture()
    {
        // A full picture is centred and made to cover the screen; any other is placed and scaled
        // by the standing values.
        charaImage.Object.AnchoredPosition = HasFullSprite ? default : standingPosition;
        if (HasFullSprite) charaImage.Object.Add<KvScreenCover>();
        else charaImage.Object.Scale = new(standingScale, standingScale, 1);
    }

    private void CreateSerifs()
    {
        serifs.Clear();
        var data = cutinDataGroup.mainCutData;
        var layout = cutinDataGroup.talkLayout;
        if (data.characterWord is not null)
        {
            // Loaded once and kept; a further call gives the same window new data.
            serifs.Add(serifWindow ??= LoadSerif((eSERIF_WINDOW_TYPE)layout.GetMainCutWordType(), Object));
            serifWindow.SetData(data, layout.GetMainCutWordPosition(), cutinDataGroup.wordType, cbStopVoice);
        }
        if (currentCutin != null) serifs.AddRange(currentCutin.cutinList.Select(cutin => cutin.cutinSerif));
    }

    protected override void OnFrame()
    {
        // An item out of the middle does no step of its process. It stays visible while the list
        // still slides and is switched off afterwards.
        if (Home.charaInertList.GetCurrentItem() != selflistItem)
        {
            // With a deck of one card all three items are hers.
            if (!Home.charaInertList.IsTweening()) Object.Active = false;
            return;
        }
        Home.SetCharaItem(this);
        switch (cutinProcess)
        {
            case eCUTIN_PROCESS.PROCESS_MOVE_DOWN_CHARA:
                MovePicture(isReverse: true);
                // Does not wait for the picture: the partners start on the next frame.
                cutinProcess = eCUTIN_PROCESS.PROCESS_MOVE_CUTIN;
                break;
            case eCUTIN_PROCESS.PROCESS_MOVE_CUTIN:
                currentCutin?.PlayAnimation(eCUTIN_ANIM_TYPE.TYPE_POPUP);
                cutinProcess = eCUTIN_PROCESS.PROCESS_POPUP_SERIF;
                break;
            // While the partners still slide no case fits, so the state stays and is tried again
            // on the next frame. Without partners the wait is over at once.
            case eCUTIN_PROCESS.PROCESS_POPUP_SERIF when !IsCutinAnimation():
                PopUpSerifs();
                break;
            case eCUTIN_PROCESS.PROCESS_CLOSE_SERIF:
                serifs.ForEach(serif => serif.PlayAnimation(eSERIF_ANIM_TYPE.TYPE_CLOSE));
                cutinProcess = eCUTIN_PROCESS.PROCESS_CLOSE_CUTIN;
                break;
            case eCUTIN_PROCESS.PROCESS_CLOSE_CUTIN when !IsSerifAnimation():
                currentCutin?.PlayAnimation(eCUTIN_ANIM_TYPE.TYPE_CLOSE);
                MovePicture(isReverse: false);
                cutinProcess = eCUTIN_PROCESS.PROCESS_NONE;
                break;
            // An open dialog holds back the next line and also its pause, as the timer runs only
            // in PlayNextVoice. A line already begun is not affected.
            case eCUTIN_PROCESS.PROCESS_PLAY_VOICE when !KvUIManager.IsDialogExistOnScreen():
                PlayNextVoice();
                break;
            case eCUTIN_PROCESS.PROCESS_WAIT_PLAY_VOICE when currentPopUpSerif!.IsEndVoice():
                // By default 0.1 seconds between the lines of a talk and 1 second otherwise.
                bool isTalk = cutinDataGroup.wordType == KvScreenMyPageCutinSelectManager.eWORD_TYPE.WORD_TALK;
                currentPlayVoiceTimer = isTalk ? Home.paramPlayTalkDelayTime : Home.paramPlaySpeakDelayTime;
                cutinProcess = eCUTIN_PROCESS.PROCESS_PLAY_VOICE;
                break;
        }
    }

    private void MovePicture(bool isReverse)
    {
        if (!HasFullSprite) return;
        // One animation serves both ways: the direction is set on every key before it is reset and
        // played.
        foreach (var key in charaImageAnim.animKeys) key.isReverse = isReverse;
        charaImageAnim.ResetAll();
        charaImageAnim.PlayAll();
    }

    private void PopUpSerifs()
    {
        serifs.ForEach(serif => serif.PlayAnimation(eSERIF_ANIM_TYPE.TYPE_POPUP));
        autoVoiceCount = 0;
        currentPlayVoiceTimer = Home.paramPlayFirstDelayTime;

        // In the tutorial the guide says when they are to speak.
        cutinProcess =
            isAutoPlayVoice || KvTutorialManager.IsInTutorial() ? eCUTIN_PROCESS.PROCESS_NONE : eCUTIN_PROCESS.PROCESS_PLAY_VOICE;
    }

    private void PlayNextVoice()
    {
        // Orders need not be without gaps: with 0 and 3, the count is 1 after the first line and 4
        // after the second, and then MinBy returns null. Of two bubbles with the same order only
        // the first in the list speaks, and a negative order stays silent.
        var next = serifs.Where(serif => serif.cutinData.talkOrder >= autoVoiceCount).MinBy(serif => serif.cutinData.talkOrder);
        if (next == null)
        {
            isAutoPlayVoice = true;
            cutinProcess = eCUTIN_PROCESS.PROCESS_NONE;
            // The state is set and the callback taken out before it runs, so it may itself set a
            // new process or a new callback.
            Interlocked.Exchange(ref onFinishPlayingVoice, null)?.Invoke();
        }
        else if ((currentPlayVoiceTimer -= Time.Delta) <= 0 && !IsSerifAnimation())
        {
            // Reached when the pause is over and no bubble moves. The pause also runs down while
            // bubbles still move, as the subtraction stands first in the condition.
            next.PlayVoice();
            currentPopUpSerif = next;
            autoVoiceCount = next.cutinData.talkOrder + 1;
            cutinProcess = eCUTIN_PROCESS.PROCESS_WAIT_PLAY_VOICE;
        }
    }

    /// <summary>Ends the turns: nobody speaks by herself any more.</summary>
    private void cbStopVoice()
    {
        // Ends every bubble's voice, not only the one that speaks. The finishing callback is not
        // run from here, since the talk was broken off.
        serifs.ForEach(serif => serif.EndVoice());
        cutinProcess = eCUTIN_PROCESS.PROCESS_NONE;
    }
}
