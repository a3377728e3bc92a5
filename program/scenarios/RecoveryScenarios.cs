/*
 * Tries the dialogs that refill stamina and LP, by items or by stones, and those that spend
 * stamina. Tired puts the player on the server at nearly empty gauges and opens the refill dialog
 * for one gauge; the scenarios built on it then take one way of paying and check the new value.
 * The others open their dialog directly, with input set through its static setter.
 */
using Troupe.Client;
using static Troupe.Client.KvDef.eRECOVERY_TYPE;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe;

/// <summary>Refilling stamina and LP.</summary>
internal static class RecoveryScenarios
{
    /// <summary>
    /// The setter goes to Open together with the dialog's path, because the dialog takes its gauge
    /// from static input.
    /// </summary>
    internal static Driver Tired(this Driver game, KvDef.eRECOVERY_TYPE type, int stones = 3000) => game
        .Start(prepare: server =>
        {
            server.Player.Ap.Value = 4;
            server.Player.Lp.Value = 0;
            server.Player.FreeStones = stones;
        })
        .Open(STAMINA_LP_RECOVERY, () => KvDialogStaminaLpRecovery.SetRecoveryType(type));

    /// <summary>
    /// Stamina starts at 4, so the 94 expected means a gain of 90 from the chosen quantity.
    /// </summary>
    public static void StaminaByItems(Driver game) => game.Tired(STAMINA).Picture("Offer")
        .Tap("useItemButton", "selectButton", "addButton", "addButton").Picture("Quantity").Tap("useButton").Picture("Question")
        .Tap("okButton").Expect("after > 94");

    public static void LpByItem(Driver game) =>
        game.Tired(LP).Tap("useItemButton", "selectButton").Picture("Question").Tap("useButton").Expect("after > 1").Tap("okButton");

    /// <summary>The gauge has no room for even one item; she is told so and stays where she is.</summary>
    public static void NoRoom(Driver game) => game.Start(prepare: server => server.Player.Ap.Value = 9990)
        .Open(STAMINA_LP_RECOVERY, () => KvDialogStaminaLpRecovery.SetRecoveryType(STAMINA))
        .Tap("useItemButton", "selectButton", "okButton").Expect("これ以上スタミナを回復できません。").Picture("Refused")
        .Tap("キャンセル").Expect("KvScreenMyPage");

    public static void ByStones(Driver game) =>
        game.Tired(LP).Tap("useOrbelButton").Picture("Question").Tap("okButton").Expect("after > 3");

    public static void TooFewStones(Driver game) => game.Tired(STAMINA, stones: 7).Tap("useOrbelButton");

    public static void Custom(Driver game) => game.Start()
        .Open(STAMINA_LP_RECOVERY_CUSTOM, () => KvDialogCustomStaminaLpRecovery.SetInputParam(STAMINA, "時間短縮", "すぐには終えられません。", 12));

    public static void Consumption(Driver game) => game.Start().Open(STAMINA_CONSUMPTION, () =>
        KvDialogStaminaConsumption.SetInputParameter(new() { title = "時間短縮", description = "\nおでかけをすぐに終えますか？", consumptionStamina = 12 }));

    /// <summary>
    /// The item is looked up in the client's user data, so the veteran must hold item 7001. From 20
    /// of 300, the held button has to bring the gauge to 270, a gain of 250.
    /// </summary>
    public static void AnyGauge(Driver game) => game.Start(Who.Veteran).Open(CONFIRM_USE_MULTI_RECOVERY_ITEM, () =>
            KvDialogConfirmUseMultiRecoveryItem.SetInputParameter(new()
            {
                item = KvUserData.GetUserItems().Find(7001)!, parameterName = "フィーバー", parameterInitialValue = 20, parameterMaxValue = 300,
            }))
        .Hold("addButton").Expect("after > 270");
}
