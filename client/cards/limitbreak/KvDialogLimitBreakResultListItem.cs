/*
 * Fills one row of the result with the card's name, face, counts and rewards. SetData lets the
 * count before the break choose between two layouts: a rise from one count to another, or a card
 * already at its maximum, which shows a single colored count and the rewards for going beyond.
 */
namespace Troupe.Client;

/// <summary>One card of a limit break's result.</summary>
public class KvDialogLimitBreakResultListItem : Component
{
    private const string c_MAX_TEXT = "MAX";

    [Set] public Text V_IDOL_NAME, V_BEFORE_LIMITBREAK, V_AFTER_LIMITBREAK, V_LIMITBREAK_MAX_TEXT;
    [Set] public SceneObject faceIconParent, limitBreakCursor;
    [Set] public List<Text> rewardList;
    [Set] public Color limitBreakMaxColor;

    public void SetData(KvLimitBreakCardData pEntry)
    {
        var card = pEntry.GetMasterCard();
        int before = pEntry.GetBeforeCount(), after = pEntry.GetAfterCount(), max = card.limitBreakingsMaxCount;
        // With a maximum of 4, going from 3 to 4 is a rise, while starting at 4 is not.
        bool hasRisen = before < max;
        V_IDOL_NAME.Content = pEntry.GetUserCard().GetOneLinedName();
        var icon = KvFaceIcon.LoadFaceIconThumbXS(faceIconParent);
        icon.SetCardData(pEntry.GetUserCard());
        icon.SetLimitBreakIconActive(false);

        V_BEFORE_LIMITBREAK.Content = Count(before);
        V_AFTER_LIMITBREAK.Content = Count(after);
        if (!hasRisen) V_BEFORE_LIMITBREAK.Color = limitBreakMaxColor;
        V_AFTER_LIMITBREAK.Object.Active = limitBreakCursor.Active = hasRisen;
        // Shown both when this break reaches the maximum and when the card was there already; the
        // text below tells the two apart.
        V_LIMITBREAK_MAX_TEXT.Object.Active = after >= max || !hasRisen;
        V_LIMITBREAK_MAX_TEXT.Content = KvLocalizeManager.Format(hasRisen
            ? KvLocalizeCode.c_LIMITBREAK__MAX_DESCRIPTION : KvLocalizeCode.c_LIMITBREAK__MAX_OVER_DESCRIPTION);
        // The end is capped, so 3 to 6 with a maximum of 4 describes only the step from 3 to 4.
        rewardList.ShowLines(hasRisen
            ? KvLimitBreakRewards.Describe(card, before, Math.Min(after, max))
            : KvLimitBreakRewards.DescribeOverMax(card, pEntry.GetMaxOverCount()));

        string Count(int n) => n < max ? $"{n}" : c_MAX_TEXT;
    }
}
