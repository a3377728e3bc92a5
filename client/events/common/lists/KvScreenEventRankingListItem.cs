/*
 * Fills one row of a ranking list with a ranker's standing, face and medals. Show can run again on
 * the same row for another ranker, so it sets each element both ways, crown or no crown, and
 * reuses the face icon. The tap handler is registered once in OnStarted and calls the callback
 * that the latest Show stored.
 */
namespace Troupe.Client;

/// <summary>One producer of a ranking. The first three wear crowns, the first ten have large numbers.</summary>
public class KvScreenEventRankingListItem : Component
{
    private const int c_CHANGE_FONT_BORDER_RANK = 10, c_FONT_SIZE_FOR_TOP_RANK = 50, c_FONT_SIZE_FOR_NORMAL_RANK = 33;
    private const float c_TOP_RANK_POS_X = -355, c_NORMAL_RANK_POS_X = -394;

    [Set] public KvButtonFast rankProfileButton;
    [Set] public KvScrollItem thisScrollItem;
    [Set] public Text playerNameText, playerLevelText, playerPointText, playerRankText;
    [Set] public SceneObject faceIconParent, myRankListFrame;
    [Set] public Image crownImage;
    [Set] public Sprite goldCrownSprite, silverCrownSprite, bronzeCrownSprite;
    [Set] public List<KvMedal> medalList = [];

    private KvFaceIcon? faceIcon;
    private Action? cbOpenProfile;

    public void Show(KvResponseEventRanker pRanker, Action<KvResponseEventRanker> cbProfile)
    {
        int rank = pRanker.competition.ranking;
        var crown = rank switch { 1 => goldCrownSprite, 2 => silverCrownSprite, 3 => bronzeCrownSprite, _ => null };
        playerNameText.Content = Text.Plain(pRanker.name);
        playerLevelText.ShowPlain(pRanker.level);
        playerPointText.ShowPlain(pRanker.competition.totalPoint);
        playerRankText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_MARATHON__RANK_TEXT, rank);
        playerRankText.FontSize = rank <= c_CHANGE_FONT_BORDER_RANK ? c_FONT_SIZE_FOR_TOP_RANK : c_FONT_SIZE_FOR_NORMAL_RANK;
        // Rank 3 has size 50 and the crown's position, x -355. Rank 4 keeps size 50 but moves to x
        // -394, and rank 11 drops to size 33.
        playerRankText.Object.LocalPosition = new(crown is null ? c_NORMAL_RANK_POS_X : c_TOP_RANK_POS_X, 0, 0);
        crownImage.Sprite = crown;
        crownImage.Object.Active = crown is not null;
        myRankListFrame.Active = pRanker.id == KvDef.GetUserID();
        // The player's own row is framed and its button disabled, so it opens no profile.
        rankProfileButton.Enabled = !myRankListFrame.Active;
        cbOpenProfile = () => cbProfile(pRanker);

        faceIcon ??= KvFaceIcon.LoadFaceIconThumbXS(faceIconParent);
        faceIcon.SetButtonEnabled(false);
        faceIcon.SetCardData(new KvUserCard(pRanker.card, null));
        KvMedal.ShowAll(medalList, pRanker.configuredMedals);
    }

    protected override void OnStarted() => rankProfileButton.OnClickUp(() =>
    {
        // A release that ends a scroll must not count as a tap.
        if (!thisScrollItem.IsMoved()) cbOpenProfile?.Invoke();
    });
}
