namespace Troupe.Client;

/// <summary>The idols of the saved run whose trust has risen to a level that opens a memory.</summary>
public class KvDialogWorkGroupTrustLevelUp : KvDialogReleasedStoryBase
{
    private static int s_LEVEL = 1;
    private static Observable<Unit>? s_closeSource;

    [Set] public Text textDescription, textHowToConfirm;

    public static void SetTrustLevel(int sLevel) => s_LEVEL = sLevel;

    /// <summary>Its first value closes the next notice.</summary>
    public static void SetCloseSource(Observable<Unit>? stream) => s_closeSource = stream;

    protected override void Init()
    {
        const string color = KvDialogWorkGroupKizunaLevelUp.c_COLOR_LEVEL;
        textDescription.Content = s_LEVEL == 1
            ? KvLocalizeManager.Format(KvLocalizeCode.c_WORK__TRUST_LEVEL_UP_DESCRIPTION_1, s_LEVEL, color)
            : KvLocalizeManager.Format(KvLocalizeCode.c_WORK__TRUST_LEVEL_UP_DESCRIPTION, s_LEVEL, s_LEVEL, color);
        textHowToConfirm.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__CAN_CONFIRM_BY_STORY);
        masterCharacters =
        [
            .. from idol in KvScreenWorkGroup.LoadIdolModelsByLocal() ?? []
               where idol.GetIsTrustLevelUpped() && idol.GetUserCharacter().GetTrustLevel() == s_LEVEL
               select idol.GetMstChara(),
        ];
        s_closeSource?.Take(1).Subscribe(_ => Get<KvDialog>()!.CloseDialog()).RegisterTo(Lifetime);
        s_closeSource = null;
    }
}
