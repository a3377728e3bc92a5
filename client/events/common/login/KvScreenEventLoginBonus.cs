/*
 * Plays the stamp of a campaign or comeback bonus on one reusable panel. SetEventLoginBonusData
 * has to come first: it clears the lists of the bonus before, loads the pictures and creates the
 * list that Play then stamps. Play stamps today's cell, starts the voice, brings in a second list
 * if the first is full, and lights the next cell. The bonus type decides the side of the list, the
 * idol's side and the animation.
 */
using System.Collections;

namespace Troupe.Client;

/// <summary>The stamps of a campaign, or for a player who has come back: an idol hands them out before a picture of their own.</summary>
public class KvScreenEventLoginBonus : KvScreenLoginBonusPanel
{
    public enum eLOGIN_BONUS_TYPE { EVENT, COME_BACK }

    [Set] public SceneObject loginBonusList, defultLoginBonusListParent, nextLoginBonusListParent;

    /// <summary>Where the list stands in a campaign, and for coming back. The idol stands on the other side.</summary>
    public Vector2 leftPosition, rightPosition;

    /// <summary>How the next list comes in on either side.</summary>
    [Set] public KvAnimPlayer leftFromNextListAnim, rightFromNextListAnim;

    [Set] public Text endDateTimeText;
    [Set] public Image characterImage;
    [Set] public SceneObject characterParent;

    private KvResponseLoginBonuses eventLoginBonusData = new();
    private eLOGIN_BONUS_TYPE loginBonusType;
    /// <summary>
    /// The list created last. Once the next one has come in, this no longer points to the list that
    /// was stamped.
    /// </summary>
    private KvScreenEventLoginBonusItemList currentItemList;

    private bool IsLeft => loginBonusType == eLOGIN_BONUS_TYPE.EVENT;

    private KvAnimPlayer nextListAnim => IsLeft ? leftFromNextListAnim : rightFromNextListAnim;

    public void SetEventLoginBonusData(KvResponseLoginBonuses pData, eLOGIN_BONUS_TYPE eType)
    {
        eventLoginBonusData = pData;
        loginBonusType = eType;
        ResetPanel();
        // Both parents are emptied, because a bonus that went on to its next list has left that
        // one under the second parent.
        foreach (var list in defultLoginBonusListParent.Children.Concat(nextLoginBonusListParent.Children)) Destroy(list);
        endDateTimeText.Content =
            KvDef.ConvertUnixTimeToString(pData.endAt, KvLocalizeManager.Format(KvLocalizeCode.c_LOGINBONUS__END_DATETIME));
        endDateTimeText.Enabled = pData.isScheduleDisplayed;
        pData.LoadBackGround(sprite =>
        {
            if (sprite == null) KvCommonBgManager.I!.HideImageBackground();
            else KvCommonBgManager.I!.ShowImageBackground(sprite);
        });
        pData.LoadCharacterImageSprite(characterImage.Expect(bNativeSize: true));
        // CopySign sets the side outright instead of flipping it, so repeated calls are harmless:
        // an X of 300 or -300 becomes 300 for EVENT and -300 for COME_BACK.
        characterParent.LocalPosition =
            characterParent.LocalPosition with { X = MathF.CopySign(characterParent.LocalPosition.X, IsLeft ? 1 : -1) };
        nextListAnim.ResetAll();
        CreateList(defultLoginBonusListParent, false);
    }

    protected override IEnumerator Play()
    {
        // Needs at least one received item; the login screen drops bonuses without any before it
        // prepares a panel.
        yield return Stamp(currentItemList, eventLoginBonusData.receivedItems[0]);
        eventLoginBonusData.PlayLoginBonusesVoice();
        var card = eventLoginBonusData.stampCard;
        // After the last item of the campaign there is no next cell to light and no list to bring
        // in.
        if (card.currentStampNumber >= card.items.Count) yield break;
        // With 10 cells per card and 20 items, stamp 10 creates a list of items 11 to 20, and the
        // light below falls on its first cell.
        if (card.currentStampNumber == card.cellsCountPerCard)
        {
            CreateList(nextLoginBonusListParent, true);
            nextListAnim.PlayAll();
            yield return Wait.Until(nextListAnim.IsEnd);
            Destroy(defultLoginBonusListParent.Children[0]);
        }
        currentItemList.OrderPlayNextItemLightAnimation();
    }

    private void CreateList(SceneObject parent, bool isNext)
    {
        currentItemList = KvDef.Create<KvScreenEventLoginBonusItemList>(loginBonusList, parent)!;
        currentItemList.Object.LocalPosition = new(IsLeft ? leftPosition : rightPosition, 0);
        currentItemList.UpdateUi(eventLoginBonusData.stampCard, isNext, loginBonusType);
    }
}
