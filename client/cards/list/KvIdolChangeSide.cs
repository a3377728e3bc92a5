/*
 * Fills one half of the card comparison: picture, name, level, limit breaks, lesson progress, fans
 * and the three parameters. Show does it in one pass and marks the parameters as higher or lower
 * than those of the other entry.
 */
namespace Troupe.Client;

/// <summary>One of the two cards that the change dialog holds against each other.</summary>
public class KvIdolChangeSide : Component, INameScope
{
    [Set] public SceneObject cardParent, blankIcon;
    [Set] public Text cardName, cardLevel, limitBreak, specialLesson, fanNum;

    /// <summary>Vocal, dance, visual.</summary>
    [Set] public List<Text> parameters;

    [Set] public List<SceneObject> upImages, downImages;
    [Set] public Color paramDefaultTextColor, paramUpTextColor, paramDownTextColor;

    /// <param name="pOther">The card that it has to measure up to, if any.</param>
    public void Show(KvIdolDataSet pEntry, KvIdolDataSet? pOther)
    {
        // For an entry without a card the blank icon is the only thing changed; the texts and
        // images keep what they had.
        blankIcon.Active = pEntry.GetMasterCard() is null;
        if (blankIcon.Active) return;
        var card = pEntry.pUserCard!;
        var idol = pEntry.pUserCharacter!;
        var frame = KvCardDetail.Load(cardParent);
        frame.SetLimitBreakIconActive(true);
        frame.SetData(card, idol);
        cardName.Content = card.GetOneLinedName();
        cardLevel.Content = $"{card.level}/{card.CalculateMaxLevel()}";
        limitBreak.Content = $"{card.limitBreakingsCount}/{card.GetMasterCard().limitBreakingsMaxCount}";
        specialLesson.Content =
            KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__SP_LESSON_PROGRESS_PERCENT, card.CalculateLessonProgress());
        fanNum.Content = KvDef.CreatePeopleNumString(idol.fansCount, true);

        // Without a rival the entry is compared with itself, so the values are equal, both arrows
        // go off and the default colour is used.
        int[] values = Values(pEntry), others = Values(pOther ?? pEntry);
        // The image and text lists must follow the order of Values. A vocal of 120 against 100
        // turns on upImages[0] and the up colour.
        for (int i = 0; i < values.Length; i++)
        {
            upImages[i].Active = values[i] > others[i];
            downImages[i].Active = values[i] < others[i];
            parameters[i].Content = $"{values[i]}";
            parameters[i].Color = upImages[i].Active ? paramUpTextColor : downImages[i].Active ? paramDownTextColor : paramDefaultTextColor;
        }

        static int[] Values(KvIdolDataSet entry) => [entry.GetVocal(), entry.GetDance(), entry.GetVisual()];
    }
}
