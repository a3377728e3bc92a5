namespace Troupe.Client;

/// <summary>The bonds of the saved run that have risen to one level.</summary>
public class KvDialogWorkGroupKizunaLevelUp : Component
{
    internal const string c_COLOR_LEVEL = "#0066ff";

    private static int s_LEVEL = 1;
    private static Observable<Unit>? s_closeSource;

    [Set] public KvDialog dialogThis;
    [Set] public KvButtonFast buttonCloaseDialog;
    [Set] public SceneObject objectKizunaListParent;
    [Set] public Text textsDescription;

    public static void SetKizunaLevel(int sLevel) => s_LEVEL = sLevel;

    /// <summary>Its first value closes the next notice.</summary>
    public static void SetCloseSource(Observable<Unit>? stream) => s_closeSource = stream;

    protected override void OnStarted()
    {
        dialogThis.Announce(buttonCloaseDialog, s_closeSource, null);
        KvKizunaList.InstantiateS(objectKizunaListParent,
        [
            .. from bond in KvScreenWorkGroup.LoadKizunaModelsByLocal()?.GetKizunas() ?? []
               where bond.GetIsLevelUpped() && bond.GetUserKizuna().GetLevel() == s_LEVEL
               select bond.GetKizunaSet(),
        ]);
        textsDescription.Content = KvLocalizeManager.Format(KvLocalizeCode.c_WORK__RELEASE_KIZUNA_PERFORMANCE_DESC, s_LEVEL, c_COLOR_LEVEL);
    }

    protected override void OnDestroyed() => s_closeSource = null;
}
