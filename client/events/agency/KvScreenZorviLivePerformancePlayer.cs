/*
 * Plays the guest's entrance as two clips, one to come on and one to go off, picked by whether the
 * guest is a friend. Init must run first and Play must wait for its callback, because Play uses
 * the friend flag and shows the picture that Init loads. A tap moves the first clip to its end,
 * which leads into the second as if it had played out, and the end of the second calls the caller
 * back.
 */
namespace Troupe.Client;

/// <summary>The guest's entrance before an agency live: her card and her performance come on, which a tap cuts short, and go off.</summary>
public class KvScreenZorviLivePerformancePlayer : Component, INameScope
{
    private const string c_pANIMATION_KEY_FRIEND_01 = "Noxlive_starting_friend01", c_pANIMATION_KEY_FRIEND_02 = "Noxlive_starting_friend02";
    private const string c_pANIMATION_KEY_HELPER_01 = "Noxlive_starting_helper01", c_pANIMATION_KEY_HELPER_02 = "Noxlive_starting_helper02";

    [Set] public KvClipAnimation animator;
    [Set] public KvButtonFast buttonSkip;
    [Set] public Text textFriendName, textFriendComment, textCardName, textCharacterName, textPerformanceName;
    [Set] public Image imageCard;
    [Set] public Box imageBG;
    [Set] public SceneObject rarityParent, logoSolo, logoSpecial;

    /// <summary>By the card's element.</summary>
    [Set] public Color[] colorBG = [], colorCardName = [];

    private KvMasterCardCostume? costume;
    /// <summary>
    /// Set only while the first clip runs. It is null before Play and during the second clip, so a
    /// tap does nothing then.
    /// </summary>
    private ClipState? skippableAnimationState;
    private bool isFriend;

    /// <summary>The guest's card must stand in the database. Calls back when her picture has come, or cannot be had.</summary>
    public void Init(KvFriendDataSet pFriendSet, Action cbInitialized)
    {
        var card = pFriendSet.pUserCard;
        var master = pFriendSet.pMaster!;
        string[] names = master.GetSplitNames(card.isChanged);
        isFriend = pFriendSet.IsFriend();
        buttonSkip.OnClickUp(() => skippableAnimationState?.NormalizedTime = 1);
        textFriendName.Content = Text.Plain(pFriendSet.pFriendInfo.name);
        textFriendComment.Content = Text.Plain(pFriendSet.pFriendInfo.comment);
        textCardName.Content = names[0];
        // The last part of the name; if the split gives a single part, both texts show it.
        textCharacterName.Content = names[^1];
        textCardName.Color = textCharacterName.OutlineColor = colorCardName[master.FindElement()];
        imageBG.Lower = colorBG[master.FindElement()];
        var rarity = KvRarityIcon.Load(rarityParent);
        rarity.SetCardData(card, false, false);
        rarity.SetNativeSize();
        logoSolo.Active = !card.hasSpPerformance;
        logoSpecial.Active = card.hasSpPerformance;
        textPerformanceName.Content =
            KvDef.SearchPerformance(card.hasSpPerformance ? master.spPerformanceId : master.soloPerformanceId)?.name ?? "";
        costume = KvDef.GetCardCostumeFromUserCard(card);
        costume.GetSpriteStanding(sprite =>
        {
            // The picture can arrive after this component is gone. The caller is not called back
            // in that case.
            if (IsDestroyed) return;
            imageCard.Sprite = sprite;
            imageCard.Enabled = sprite != null;
            imageCard.UseNativeSize();
            cbInitialized();
        });
    }

    public void Play(Action cbEnd)
    {
        animator.Reset();
        animator.Play(() =>
        {
            skippableAnimationState = null;
            animator.Reset();
            animator.Play(cbEnd, isFriend ? c_pANIMATION_KEY_FRIEND_02 : c_pANIMATION_KEY_HELPER_02);
        }, isFriend ? c_pANIMATION_KEY_FRIEND_01 : c_pANIMATION_KEY_HELPER_01);
        skippableAnimationState = animator.State;
    }

    /// <summary>
    /// The costume is null if Init never ran, and there is nothing to unload then.
    /// </summary>
    protected override void OnDestroyed() => costume?.UnloadAllSprites();
}
