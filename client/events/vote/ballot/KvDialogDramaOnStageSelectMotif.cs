/*
 * Lets the player choose one motif by tab and holds the choice in a static id. A caller can stage
 * the choice with SetMotifId before the dialog opens, as a revote from the history does; OnStarted
 * then turns the id into a tab, and each tap writes it anew. Leaving the dialog sets the id back
 * to 0.
 */
namespace Troupe.Client;

/// <summary>The first step of a motif vote. A motif is always chosen.</summary>
public sealed class KvDialogDramaOnStageSelectMotif : KvDialogDramaOnStageBase
{
    [Set] private KvButtonFast okButton;
    [Set] private List<KvButtonFast> motifTabs;
    [Set] private Text motifTitle;
    [Set] private KvJpnHyphenationProxy motifDescription;
    [Set] private ScrollBar scrollbar;

    private KvMasterDramaOnStageMotif[] motifs = [];

    public static long SelectMotifId { get; private set; }

    public static void SetMotifId(long motifId) => SelectMotifId = motifId;

    public static void ClearSelectId() => SelectMotifId = 0;

    protected override void OnStarted()
    {
        okButton.OnClickUp(() => GoOnTo(KvDialogDef.eDIALOGPATHTYPE.DRAMA_ON_STAGE_CONFIRM_USE_VOTE_ITEM));
        motifs = KvDramaOnStageMasterFinder.FindTargetMotifs(
            KvMasterManager.GetMasterData<KvMasterDramaOnStageMotif>(), KvScreenDramaOnStage.DramaOnStageId);
        foreach (var (i, tab) in motifTabs.Index())
        {
            tab.Object.Active = i < motifs.Length;
            tab.OnClickUp(() => ClickTab(i));
        }
        // FindIndex gives -1 when the id is 0 or belongs to no motif of this drama, and Max turns
        // that into the first tab.
        ClickTab(Math.Max(0, Array.FindIndex(motifs, motif => motif.keyId == SelectMotifId)));
    }

    protected override void OnLeft() => ClearSelectId();

    private void ClickTab(int index)
    {
        motifTabs.ToggleOnly(index);
        motifTitle.Content = motifs[index].genre;
        motifDescription.Text = motifs[index].description;
        SelectMotifId = motifs[index].keyId;
        // The bar may still stand where the last description was scrolled to.
        scrollbar.Value = 1;
    }
}
