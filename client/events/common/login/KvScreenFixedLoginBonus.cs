/*
 * Plays the daily stamp as a chain of clips on one animation player. SetFixedLoginBonusData must
 * run before Play, since it creates the card that gets the stamp. Play zooms in on the steps in
 * order: start, stamp, zoom out, a fresh card if the seventh cell is filled, then the light on the
 * next cell. The first and the zoom-out clip can be cut short by a tap, the last two can't.
 */
using System.Collections;

namespace Troupe.Client;

/// <summary>The card that gets a stamp every day. After its seventh a fresh one slides in.</summary>
public class KvScreenFixedLoginBonus : KvScreenLoginBonusPanel
{
    public const int c_PLACED_ITEMS_NUM = 7;

    [Set] public SceneObject stampCardBaseObject, defaultStampCardParent, nextStampCardParent;
    [Set] public Image background;
    [Set] public ClipPlayer logInBonusAnim;

    private KvResponseLoginBonuses fixedLoginBonusData = new();
    private KvResponseLoginBonusUser liginBonusUserData = new();
    /// <summary>
    /// CreateCard replaces this, so after a seventh stamp the light goes to the first cell of the
    /// fresh card.
    /// </summary>
    private KvScreenFixedLoginBonusStampCard currentStampCard;

    public void SetBackground(Sprite? pSprite) => background.Sprite = pSprite;

    public void SetFixedLoginBonusData(KvResponseLoginBonuses pData, KvResponseLoginBonusUser pUser)
    {
        fixedLoginBonusData = pData;
        liginBonusUserData = pUser;
        ResetPanel();
        CreateCard(defaultStampCardParent, false);
    }

    protected override IEnumerator Play()
    {
        yield return PlayClip("loginbonus_start");
        yield return Stamp(currentStampCard, fixedLoginBonusData.receivedItems[0]);
        yield return PlayClip("loginbonus_zoomout");
        // Stamp 6 stays on this card and lights its seventh cell; stamp 7 has no cell left and
        // needs the next card.
        if (fixedLoginBonusData.stampCard.currentStampNumber >= c_PLACED_ITEMS_NUM)
        {
            CreateCard(nextStampCardParent, true);
            yield return PlayThrough("loginbonus_nextcard");
        }
        currentStampCard.OrderPlayNextItemLightAnimation();
        yield return PlayThrough("loginbonus_nextitem");
    }

    private void CreateCard(SceneObject parent, bool isNext)
    {
        currentStampCard = KvDef.Create<KvScreenFixedLoginBonusStampCard>(stampCardBaseObject, parent)!;
        currentStampCard.UpdateStampCardUi(liginBonusUserData.name, fixedLoginBonusData.stampCard, isNext);
    }

    /// <summary>Whoever has hurried the step before still sees what comes next.</summary>
    private object PlayThrough(string name)
    {
        logInBonusAnim.Play(name);
        return Wait.Until(() => !logInBonusAnim.IsPlaying);
    }

    private IEnumerator PlayClip(string name)
    {
        logInBonusAnim.Play(name);
        yield return WaitUnlessTapped(() => logInBonusAnim.IsPlaying);
        // Still playing here means that the wait was cut short. The clip is then moved to its end
        // and applied at once, so the next step starts from its final pose.
        if (!logInBonusAnim.IsPlaying) yield break;
        logInBonusAnim[name]!.Time = logInBonusAnim[name]!.Length;
        logInBonusAnim.ApplyNow();
    }
}
