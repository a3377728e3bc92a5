using System.Collections;

namespace Troupe.Client;

/// <summary>
/// What the panels of stamps share: today's stamp with its reward, taps that hurry it on, and the tap that ends the panel.
/// </summary>
public abstract class KvScreenLoginBonusPanel : Component
{
    [Set] public KvButtonFast touchScreenButton;

    /// <summary>Asks for the last tap.</summary>
    [Set] public SceneObject touchImage;

    private bool isTapped, isEnd;

    /// <summary>The player has tapped the finished panel.</summary>
    public bool IsEndAnimation() => isEnd;

    /// <summary>Plays the bonus that the panel was given last; it has something received.</summary>
    public void PlayAnimation() => StartRoutine(PlayToTheEnd());

    protected override void OnStarted() => touchScreenButton.OnClickUp(() => isTapped = true);

    /// <summary>Everything up to the last tap.</summary>
    protected abstract IEnumerator Play();

    protected void ResetPanel() => isEnd = isTapped = touchImage.Active = false;

    /// <summary>Waits while something plays, or until the player taps.</summary>
    protected object WaitUnlessTapped(Func<bool> isPlaying) => Wait.Until(() => isTapped || !isPlaying());

    /// <summary>Stamps today's cell, and waits until the dialog with its reward is closed. After a tap the stamp is simply there.</summary>
    protected IEnumerator Stamp(KvScreenLoginBonusCard card, KvResponseLoginBonusItem received)
    {
        if (card.stampTargetItem is { } cell)
        {
            cell.PlayStampedAnim();
            yield return WaitUnlessTapped(cell.IsStamping);
            cell.SkipStampedAnim();
        }
        bool isClosed = false;
        KvDialog.LetNextClose();
        KvDialogRewardSingle.SetInputParam(received.itemId, received.itemType, received.quantity, null);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.REWARD_SINGLE, closeCallback: () => isClosed = true);
        yield return Wait.Until(() => isClosed);
        isTapped = false;
    }

    private IEnumerator PlayToTheEnd()
    {
        isTapped = false;
        yield return Play();
        isTapped = false;
        touchImage.Active = true;
        yield return Wait.Until(() => isTapped);
        KvUIAudioPlayer.StopVoice(0);
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_001);
        isEnd = true;
    }
}
