/*
 * Plays the effect for one card's rise at a time. SetAnimationParam comes first: it picks the
 * clips, fills pictures and texts, and ties the callback to the finish button. Play then starts
 * the four animations together. OnFrame shows the button once the main clip has stopped, and the
 * player's press on it leads to the next rise or to the panel.
 */
namespace Troupe.Client;

/// <summary>A card's rise in rarity, over the whole screen. One object plays all rises of a reward in turn.</summary>
public sealed class KvScreenZorviWayRarityUp : Component
{
    private const string c_RARITY_UP_SR = "Zizera_rarityup_SR", c_RARITY_UP_SSR = "Zizera_rarityup_SSR",
        c_RARITY_UP_SR_TEXT = "Zizera_rarityup_text_SR", c_RARITY_UP_SSR_TEXT = "Zizera_rarityup_text_SSR";

    private const int c_ELEMENT_COUNT = 3;

    [Set] public KvClipAnimation rarityUpAnim, rarityUpTextAnim, shockWaveCircle, imageBlue;
    [Set] public KvButtonFast finishButton;
    [Set] public Image imageIdolBefore, imageIdolAfter, imageRarityIconBefore, imageRarityIconAfter, imageRarityIconAdd, imageLabel;
    [Set] public Text nicknameText, charaNameText;

    /// <summary>From R upwards, each in all elements.</summary>
    [Set] public List<Sprite> rarityIconList = [];

    /// <summary>By element.</summary>
    [Set] public List<Sprite> labelList = [];
    public List<Color> nameColorList = [];

    private (string Main, string Text) clips = (c_RARITY_UP_SR, c_RARITY_UP_SR_TEXT);

    protected override void OnFrame() => finishButton.Object.Active = !rarityUpAnim.IsPlaying;

    public void SetAnimationParam(KvScreenZorviWayRarityUpParam pParam, Action pCallback)
    {
        var after = pParam.pAfterUserCard.GetMasterCard();
        SetAnimation(after);
        SetBeforeImages(pParam.pBeforeUserCard.GetMasterCard());
        SetAfterImages(after);
        int element = after.FindElement();
        imageLabel.Sprite = labelList[element];
        nicknameText.Content = after.nickname;
        charaNameText.Content = after.GetMasterCharacter().name;
        nicknameText.Color = charaNameText.OutlineColor = nameColorList[element];
        // The object is reused, so the handler of the rise before must go, or its callback would
        // run again on this press.
        finishButton.Clear();
        finishButton.OnClickUp(pCallback);
    }

    public void Play()
    {
        // Hides the button at once instead of waiting for the next OnFrame.
        finishButton.Object.Active = false;
        rarityUpAnim.Play(null, clips.Main);
        rarityUpTextAnim.Play(null, clips.Text);
        shockWaveCircle.Play();
        imageBlue.Play();
    }

    /// <summary>
    /// A rarity other than SR or SSR keeps the clips chosen last, which are the SR pair at the
    /// start.
    /// </summary>
    public void SetAnimation(KvMasterCard pAfterMasterCard) => clips = (KvDef.eRARITY)pAfterMasterCard.rarity switch
    {
        KvDef.eRARITY.SSR => (c_RARITY_UP_SSR, c_RARITY_UP_SSR_TEXT),
        KvDef.eRARITY.SR => (c_RARITY_UP_SR, c_RARITY_UP_SR_TEXT),
        _ => clips,
    };

    public void SetBeforeImages(KvMasterCard pMasterCard) => Show(pMasterCard, imageIdolBefore, imageRarityIconBefore);

    public void SetAfterImages(KvMasterCard pMasterCard) => Show(pMasterCard, imageIdolAfter, imageRarityIconAfter, imageRarityIconAdd);

    private void Show(KvMasterCard card, Image picture, params Image[] icons)
    {
        var costume = KvDef.GetCardCostumeFromMasterCard(card, KvDef.eCHANGE_STATE.CHANGE);
        // Rarity counts from 1 for R, with three icons to each rarity: rarity 2 and element 1 give
        // (2 - 1) * 3 + 1 = 4. An index outside the list gives null, and the icons are then
        // disabled.
        var icon = costume is null ? null
            : rarityIconList.ElementAtOrDefault((card.rarity - 1) * c_ELEMENT_COUNT + card.FindElement());
        foreach (var each in icons)
        {
            each.Sprite = icon;
            each.Enabled = icon is not null;
        }
        // Hidden until its sprite arrives, so the picture of an earlier rise does not show
        // meanwhile. Without a costume or a sprite it stays hidden.
        picture.Enabled = false;
        costume?.GetSpriteFullScreen(sprite =>
        {
            if (IsDestroyed || sprite is null) return;
            picture.Sprite = sprite;
            picture.Enabled = true;
            picture.UseNativeSize();
        });
    }
}
