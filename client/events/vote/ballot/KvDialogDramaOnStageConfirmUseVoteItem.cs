/*
 * Lets the player set a quantity from 1 to the number held, by slider or by buttons, and passes it
 * on in a static property. The buttons only move the slider, and OnChange alone turns its value
 * into the quantity, the texts and the button states. OK leads to the motif's or the cast's
 * confirmation, while closing drops the whole vote.
 */
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe.Client;

/// <summary>How many vote items to spend. Without any, it can only be closed.</summary>
public sealed class KvDialogDramaOnStageConfirmUseVoteItem : KvDialogDramaOnStageBase
{
    [Set] private KvButtonFast okButton, removeButton, addButton;
    [Set] private Text itemName, itemQuantity, itemUseAfterQuantity, quantityText;
    [Set] private Image itemIcon;
    [Set] private SceneObject shortage;
    [Set] private Slider slider;

    private int held;

    /// <summary>
    /// Static, so that it outlives the dialog: on the way back from the confirmation, the slider
    /// starts at the quantity chosen before.
    /// </summary>
    public static int UseItemQuantity { get; private set; } = 1;

    public static void ResetUseItemQuantity() => UseItemQuantity = 1;

    /// <summary>Forgets all that the dialogs have handed on to each other: motif, cast and quantity.</summary>
    public static void AbandonVote()
    {
        KvDialogDramaOnStageSelectMotif.ClearSelectId();
        // Needed for the next vote too, since a cast left here would send a motif vote to the
        // cast's confirmation.
        KvDialogDramaOnStageSelectCast.ClearVoteData();
        ResetUseItemQuantity();
    }

    protected override void OnStarted()
    {
        var item = KvMasterManager.GetMasterData<KvMasterItems>()[KvDramaOnStageMasterFinder.VoteItemId];
        held = KvUserData.GetUserItems().GetItemQuantity((int)item.keyId);
        KvItemThumbnail.LoadSprite((int)item.keyId, "Item", itemIcon.Expect());
        itemName.Content = item.name;
        shortage.Active = held == 0;
        itemQuantity.ShowPlain(held);
        if (held > 0) Offer();
        else
        {
            quantityText.Content = itemUseAfterQuantity.Content = "0";
            foreach (var button in (KvButtonFast[])[okButton, addButton, removeButton]) button.SetUsable(false);
            slider.Interactable = slider.Handle!.Active = slider.FillArea!.Active = false;
        }
    }

    protected override void OnLeft() => AbandonVote();

    private void Offer()
    {
        slider.Min = 1;
        slider.Max = held;
        slider.Value = UseItemQuantity;
        slider.Changed += OnChange;
        // Called by hand because the value was set before the handler was attached; this fills the
        // texts and button states for the starting quantity.
        OnChange(slider.Value);
        addButton.RepeatWhileHeld(() => Step(1));
        removeButton.RepeatWhileHeld(() => Step(-1));
        okButton.OnClickUp(() => GoOnTo(
            KvDialogDramaOnStageSelectCast.CastingData is null ? DRAMA_ON_STAGE_CONFIRM_SELECT_MOTIF : DRAMA_ON_STAGE_CONFIRM_SELECT_CAST));
    }

    private void Step(int by)
    {
        // With 5 held and 5 chosen, a step up would give 6, so it ends here without a sound.
        if (UseItemQuantity + by < 1 || UseItemQuantity + by > held) return;
        slider.Value += by;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_005);
    }

    private void OnChange(float value)
    {
        // With 10 held, a slider at 3.4 gives a quantity of 3 and shows 7 left.
        UseItemQuantity = (int)MathF.Round(value);
        quantityText.ShowPlain(UseItemQuantity);
        itemUseAfterQuantity.ShowPlain(held - UseItemQuantity);
        removeButton.SetUsable(UseItemQuantity > 1);
        addButton.SetUsable(UseItemQuantity < held);
    }
}
