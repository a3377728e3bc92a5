/*
 * Opens the windows for using fever tickets and for choosing an attendant. Tickets go through
 * three steps, a list, a confirmation with a quantity and a request to the server, and the local
 * data change only when the response arrives. The choice of an idol changes nothing itself and
 * reports through callbacks. Each window's input is set just before the window is requested.
 */
using Kv.Sugoroku.Birthday;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe.Client;

/// <content>Fever tickets, and the choice of who walks.</content>
public sealed partial class KvScreenBirthdaySugorokuDomain
{
    /// <summary>
    /// Compared with Contains, so a longer type that includes this text also counts as a ticket.
    /// </summary>
    public const string FeverTicketType = "Item::FeverTicket";

    /// <param name="onCompleted">Once: after tickets were used, or when the player closes the list.</param>
    public void RequestItemUseDialog(Action onCompleted)
    {
        // Held for the whole exchange, so the response updates the idol for whom the tickets were
        // sent. An attendant must have been chosen before the call.
        var attendant = AttendantCharacter!;
        // Keeps usable tickets that are in stock and have master data, highest priority first. The
        // list opens even if none is left.
        KvUserItem[] tickets =
        [
            .. from item in KvUserData.GetUserItems().items
               let master = item.GetMasterItems()
               where item.IsUsable() && item.GetQuantity() > 0 && master is not null && master.type.Contains(FeverTicketType)
               orderby master!.priority descending
               select item,
        ];
        // A ticket can be used only if one of it fits whole: with a maximum of 100 and a value of
        // 30, it is allowed at 70 fever points but not at 71.
        KvDialogSelectableItemList.SetInputParam(new(tickets, Confirm)
        {
            pTitleText = KvLocalizeManager.Format(KvLocalizeCode.c_BIRTHDAY__SUGOROKU_STAGE_USE_ITEM),
            pCanUseItem = item => AttendantCharacter.MaxFeverPoint - item.GetMasterItems()!.value >= attendant.FeverPoint,
            pCbOnCancel = onCompleted,
        });
        KvUIManager.ReqDialog(SELECTABLE_ITEM_LIST);

        void Confirm(KvDialogSelectableItemListResult choice)
        {
            var item = choice.GetSelectedListItem().GetShowingItem()!;
            KvDialogConfirmUseMultiRecoveryItem.SetInputParameter(new()
            {
                item = item, parameterName = KvLocalizeManager.Format(KvLocalizeCode.c_BIRTHDAY__SUGOROKU_STAGE_FEVER_GAUGE),
                parameterInitialValue = attendant.FeverPoint, parameterMaxValue = AttendantCharacter.MaxFeverPoint,
                onCompleted = answer =>
                {
                    // Cancelling the quantity leaves the list open and does not call onCompleted.
                    if (!answer.HasCanceled) Use(item, answer.Quantity, choice.GetDialog());
                },
            });
            KvUIManager.ReqDialog(CONFIRM_USE_MULTI_RECOVERY_ITEM);
        }

        void Use(KvUserItem item, int quantity, KvDialog list)
        {
            KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvAPIManager.ReqAPI<KvResponseBirthdaySugorokuUseItem>(KvAPIDef.eAPITYPE.BIRTHDAY_SUGOROKU_USE_ITEM, response =>
            {
                KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
                list.CloseDialog();
                // Attendant and item stock are updated before onCompleted runs, because the
                // screen's callback compares the new fever points with those from before to decide
                // whether to show a gain.
                attendant.Update(response.user.birthdaySugoroku.character);
                var left = response.user.item;
                KvUserData.GetUserItems().SetItemQuantity(left.id, left.itemId, left.quantity, left.endAt, true);
                onCompleted();
            }, new KvRequestBirthdaySugorokuUseItem
            {
                userItemId = item.id, quantity = quantity, birthdaySugorokuId = DataStore.BirthdaySugorokuId,
                characterId = attendant.CharacterId,
            });
        }
    }

    /// <summary>Only asks: the caller makes the change.</summary>
    public void RequestAttendantIdolSelectDialog(Action<KvMasterCharacter> onSelected, Action? onCanceled)
    {
        // The birthday idols of all boards in the data store are greyed out. Without an attendant
        // nothing is preselected, and onCanceled may be null if cancelling needs no answer.
        KvDialogUnitIdolSelect.SetInputParameter(new()
        {
            units = [.. KvMasterManager.GetMasterData<KvMasterUnit>().Values],
            selectableCharacters = [.. KvMasterManager.GetMasterData<KvMasterCharacter>().Values.Where(idol => idol.IsBelonged())],
            selectedCharacter = AttendantCharacter?.FindMasterCharacter(),
            grayoutCharacters = [.. DataStore.GetSugorokuMaps().Select(map => map.FindMasterMap().FindMasterCharacter()!)],
            onCharacterSelected = idol => onSelected(idol!),
            onCanceled = onCanceled,
        });
        KvUIManager.ReqDialog(ATTENDANT_IDOL_SELECT);
    }
}
