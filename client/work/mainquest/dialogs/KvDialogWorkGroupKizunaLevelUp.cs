/*
 * Lists the bonds that rose to a given level and tells the player about it. The opener leaves the
 * level and the close source in static handovers before it requests the dialog; OnCreated takes
 * them into the instance, and OnStarted builds the list and the text from them.
 */
namespace Troupe.Client;

/// <summary>The bonds of the saved run that have risen to one level.</summary>
public class KvDialogWorkGroupKizunaLevelUp : Component
{
    internal const string c_COLOR_LEVEL = "#0066ff";

    private static readonly KvHandover<int> s_level = new(1);
    private static readonly KvHandover<Observable<Unit>?> s_closeSource = new();

    [Set] public KvDialog dialogThis;
    [Set] public KvButtonFast buttonCloaseDialog;
    [Set] public SceneObject objectKizunaListParent;
    [Set] public Text textsDescription;

    private int level;
    private Observable<Unit>? closeSource;

    public static void SetKizunaLevel(int sLevel) => s_level.Leave(sLevel);

    /// <summary>Its first value closes the next notice.</summary>
    public static void SetCloseSource(Observable<Unit>? stream) => s_closeSource.Leave(stream);

    protected override void OnCreated()
    {
        level = s_level.Take();
        closeSource = s_closeSource.Take();
    }

    protected override void OnStarted()
    {
        dialogThis.Announce(buttonCloaseDialog, closeSource, null);
        // A bond must have risen and stand at exactly this level: one now at 4 is not listed for
        // level 3. Without bond models the list is empty.
        KvKizunaList.InstantiateS(objectKizunaListParent,
        [
            .. from bond in KvScreenWorkGroup.LoadKizunaModelsByLocal()?.GetKizunas() ?? []
               where bond.GetIsLevelUpped() && bond.GetUserKizuna().GetLevel() == level
               select bond.GetKizunaSet(),
        ]);
        textsDescription.Content = KvLocalizeManager.Format(KvLocalizeCode.c_WORK__RELEASE_KIZUNA_PERFORMANCE_DESC, level, c_COLOR_LEVEL);
    }
}
