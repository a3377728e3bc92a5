/*
 * Shows a card's costume picture over the whole screen, staged from either a master card or a
 * user's card. Creation takes the staged card, character and costume and registers Load as the
 * loading process. Load fetches the picture and, for costumes that use it, the common background,
 * and then ends the loading. The start wires the taps that close the dialog, places the picture,
 * and fetches the signature outside that loading.
 */
namespace Troupe.Client;

/// <summary>A card's large picture over the whole screen, with the idol's signature. A tap closes it.</summary>
public class KvDialogFullScreenImage : Component
{
    /// <summary>Cards above this rarity are signed.</summary>
    private const int c_GENERIC_GB_RARITY = 1;

    private static readonly KvHandover<(KvMasterCard? Card, KvMasterCharacter? Character, KvMasterCardCostume? Costume)> s_input = new();

    [Set] public Image fullScreenImage, bgImage, signImage;
    [Set] public KvButtonFast fullScreenButton, bgButton;
    [Set] public KvDialog thisDialog;

    private KvMasterCardCostume? displayCostume;
    private KvMasterCard? masterCard;
    private KvMasterCharacter? masterCharacter;
    private bool useGenericBG;

    public static void SetFullScreenImage(KvMasterCard masterCard, bool isChanged) =>
        s_input.Leave((masterCard, masterCard.GetMasterCharacter(), KvDef.GetCardCostumeFromMasterCard(masterCard,
            isChanged ? KvDef.eCHANGE_STATE.CHANGE : KvDef.eCHANGE_STATE.NOT_CHANGE)));

    public static void SetFullScreenImage(KvUserCard userCard, KvMasterCharacter? pMasterCharater) =>
        s_input.Leave((userCard.GetMasterCard(), pMasterCharater, userCard.currentCostume.GetMasterCardCostume()));

    protected override void OnCreated()
    {
        (masterCard, masterCharacter, displayCostume) = s_input.Take();
        useGenericBG = displayCostume?.UseCommonBgImage() ?? false;
        KvLoadingManager.SetLoadingProcessOnAwake(Load);
    }

    private void Load()
    {
        // With no costume there is nothing to fetch, but the loading still has to be ended, as no
        // callback will do it.
        if (displayCostume is null)
        {
            KvLoadingManager.EndLoading();
            return;
        }
        displayCostume.GetSpriteFullScreen(sprite =>
        {
            if (IsDestroyed) return;
            Show(fullScreenImage, sprite);
            if (!useGenericBG) fullScreenImage.Object.Add<KvScreenCover>();
            bgImage.Enabled = useGenericBG;
            if (!useGenericBG)
            {
                KvLoadingManager.EndLoading();
                return;
            }
            // Nested in the first callback, so that the loading ends only when both pictures are
            // in place.
            KvDef.GetMypageSprite(background =>
            {
                if (IsDestroyed) return;
                Show(bgImage, background);
                KvLoadingManager.EndLoading();
            });
        });
    }

    private static void Show(Image image, Sprite? sprite)
    {
        image.Sprite = sprite;
        image.UseNativeSize();
    }

    /// <summary>
    /// The offset brings the lower edges together if both are centred: a picture 1000 high in a
    /// dialog 1200 high moves by (1000 - 1200) / 2 = -100, which puts its lower edge at -100 - 500
    /// = -600. It needs the native size that Load gives the picture.
    /// </summary>
    protected override void OnStarted()
    {
        fullScreenButton.OnClickUp(thisDialog.CloseDialog);
        bgButton.OnClickUp(thisDialog.CloseDialog);
        // Who stands before the common background stands on the floor.
        if (useGenericBG) fullScreenImage.Object.LocalPosition = new(0, (fullScreenImage.Object.Height - Object.Height) / 2, 0);
        // Invisible until a signature arrives, and left so at rarity 1 or below, or without a
        // card, character or sprite.
        signImage.Color = default;
        if (masterCharacter is null || masterCard is null || masterCard.rarity <= c_GENERIC_GB_RARITY) return;
        masterCharacter.GetSpriteSignBasic(sprite =>
        {
            if (signImage == null || sprite == null) return;
            Show(signImage, sprite);
            signImage.Color = Color.White;
        }, false);
    }

    protected override void OnDestroyed() => KvDef.UnloadMypageSprite();
}
