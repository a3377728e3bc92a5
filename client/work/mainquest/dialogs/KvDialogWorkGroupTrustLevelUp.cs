/*
 * Announces the idols whose trust rose to a given level, on top of the released-story dialog. The
 * level and the close source are left in static handovers before the dialog is requested.
 * OnCreated takes them, and Init, which depends on them, sets the texts, the characters and the
 * closing.
 */
namespace Troupe.Client;

/// <summary>The idols of the saved run whose trust has risen to a level that opens a memory.</summary>
public class KvDialogWorkGroupTrustLevelUp : KvDialogReleasedStoryBase
{
    private static readonly KvHandover<int> s_level = new(1);
    private static readonly KvHandover<Observable<Unit>?> s_closeSource = new();

    [Set] public Text textDescription, textHowToConfirm;

    private int level;
    private Observable<Unit>? closeSource;

    public static void SetTrustLevel(int sLevel) => s_level.Leave(sLevel);

    /// <summary>Its first value closes the next notice.</summary>
    public static void SetCloseSource(Observable<Unit>? stream) => s_closeSource.Leave(stream);

    protected override void OnCreated()
    {
        base.OnCreated();
        level = s_level.Take();
        closeSource = s_closeSource.Take();
    }

    protected override void Init()
    {
        const string color = KvDialogWorkGroupKizunaLevelUp.c_COLOR_LEVEL;
        // Level 1 has a text of its own that takes the level once; level 3 passes 3, 3 and the
        // colour.
        textDescription.Content = level == 1
            ? KvLocalizeManager.Format(KvLocalizeCode.c_WORK__TRUST_LEVEL_UP_DESCRIPTION_1, level, color)
            : KvLocalizeManager.Format(KvLocalizeCode.c_WORK__TRUST_LEVEL_UP_DESCRIPTION, level, level, color);
        textHowToConfirm.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__CAN_CONFIRM_BY_STORY);
        // The risen flag stays set for the rest of the run, so the present level must match as
        // well.
        masterCharacters =
        [
            .. from idol in KvScreenWorkGroup.LoadIdolModelsByLocal() ?? []
               where idol.GetIsTrustLevelUpped() && idol.GetUserCharacter().GetTrustLevel() == level
               select idol.GetMstChara(),
        ];
        // Only the first value closes the dialog, and the subscription ends with the component if
        // none comes.
        closeSource?.Take(1).Subscribe(_ => Get<KvDialog>()!.CloseDialog()).RegisterTo(Lifetime);
    }
}
