/*
 * Shows four pairs of values in a dialog. The caller leaves them with SetInputParam before the
 * dialog is made; OnCreated takes them, and OnStarted fills the rows and wires the ways to close.
 * The friend limits are not passed in but looked up from the two levels.
 */
namespace Troupe.Client;

/// <summary>What a new producer level brings: level, friends, stamina and LP, before and after.</summary>
public class KvDialogProducerLvUp : Component
{
    public class Parameter
    {
        /// <summary>A negative value for "before" stands for what the player has now.</summary>
        public int beforeLevel, afterLevel, beforeStamina, afterStamina, beforeLp, afterLp;

        /// <summary>Runs once, when the dialog has gone.</summary>
        public Action? onClose;

        /// <summary>Its first event closes the dialog.</summary>
        public Observable<Unit>? closeSource;
    }

    private static readonly KvHandover<Parameter> s_input = new(new());

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast closeButton;
    [Set] public KvDialogProducerLvUpItem plvContent, friendContent, staminaContent, lpContent;

    private Parameter given;
    private IDisposable? closing;

    public static void SetInputParam(Parameter parameter) => s_input.Leave(parameter);

    /// <summary>
    /// The values after come first here and those before follow. All six are integers, so a swapped
    /// pair still compiles; named arguments help.
    /// </summary>
    public static void SetInputParam(int afterLevel, int afterStamina, int afterLp, int beforeLevel, int beforeStamina, int beforeLp,
        Action? onClose) =>
        SetInputParam(new()
        {
            afterLevel = afterLevel, afterStamina = afterStamina, afterLp = afterLp, beforeLevel = beforeLevel,
            beforeStamina = beforeStamina, beforeLp = beforeLp, onClose = onClose,
        });

    protected override void OnCreated() => given = s_input.Take();

    /// <summary>
    /// Ends the subscription, so that a late event cannot close a dialog that has gone.
    /// </summary>
    protected override void OnDestroyed() => closing?.Dispose();

    protected override void OnStarted()
    {
        var now = KvUserData.GetUserDataCommon();
        closeButton.OnClickUp(dialog.CloseDialog);
        closing = given.closeSource?.Take(1).Subscribe(_ => dialog.CloseDialog());
        dialog.SetOnPopUpEnd(() => KvUIAudioPlayer.PlaySe(SeCueType.UI_LVUP_002));
        dialog.SetOnPopDownEnd(given.onClose);
        // Settled first because the friend limit before depends on it too: with -1 given and a
        // player at level 12, both rows start from level 12.
        int beforeLevel = given.beforeLevel < 0 ? now.Level.Value : given.beforeLevel;
        plvContent.SetStatus(beforeLevel, given.afterLevel);
        friendContent.SetStatus(FriendsAt(beforeLevel), FriendsAt(given.afterLevel));
        staminaContent.SetStatus(given.beforeStamina < 0 ? now.Ap.Value : given.beforeStamina, given.afterStamina);
        lpContent.SetStatus(given.beforeLp < 0 ? now.Lp.Value : given.beforeLp, given.afterLp);
    }

    /// <summary>
    /// Searches the level table by its level column, not by its key. A level without a row gives 0.
    /// </summary>
    private static int FriendsAt(int sLevel) =>
        KvMasterManager.GetMasterData<KvMasterLevel>().Values.FirstOrDefault(row => row.level == sLevel)?.friendsCountMax ?? 0;
}
