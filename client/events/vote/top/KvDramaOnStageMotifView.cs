/*
 * Shows one motif at a time, with its picture, genre and short description. Init picks the
 * starting motif and then one of two set-ups: tabs and arrows during the motif vote, or a single
 * locked tab once the cast vote has begun. Both end in ShowMotif, which also hands the motif to
 * the synopsis dialog through a static property. The screen must have set ElectedMotifId before
 * Init.
 */
using static Troupe.Client.KvDramaOnStageMasterFinder;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>The motifs, tab by tab; once the cast is voted on, the elected one alone, and in the end with its cast.</summary>
public sealed class KvDramaOnStageMotifView : Component
{
    /// <summary>
    /// Looked up by currentTabIndex, so its order must follow that of the motifs.
    /// </summary>
    private static readonly string[] motifTextCodes =
        [c_DRAMA_ON_STAGE__TOP__MOTIF1, c_DRAMA_ON_STAGE__TOP__MOTIF2, c_DRAMA_ON_STAGE__TOP__MOTIF3];

    [Set] private Text motifTitle, description;
    [Set] private Image relationImage;
    [Set] private KvDramaOnStageCurtainCall curtainCall;
    [Set] private SceneObject electedImage;
    [Set] private List<KvButtonFast> tabButtons;
    [Set] private KvButtonFast openSynopsisDialog, nextButton, prevButton;

    private KvMasterDramaOnStageMotif[] motifs = [];
    private int currentTabIndex;

    public KvMasterDramaOnStageMotif GetCurrentSelectMotif() => motifs[currentTabIndex];

    public void Init(long dramaOnStageId, bool hasPublishingCastLastResult)
    {
        motifs = [.. FindTargetMotifs(KvMasterManager.GetMasterData<KvMasterDramaOnStageMotif>(), dramaOnStageId).Take(tabButtons.Count)];
        // The pictures are requested for all tabs and the results dropped here; ShowMotif asks
        // again for the one it needs.
        foreach (var motif in motifs) motif.GetSpriteRelationshipImage(_ => { });
        // Without an elected motif in the list, FindIndex gives -1 and the first one opens.
        currentTabIndex = Math.Max(0, Array.FindIndex(motifs, motif => motif.keyId == KvScreenDramaOnStage.ElectedMotifId));
        // The final cast appears only when the server allows it and the result period has begun.
        if (Drama.HasStartedCastVote()) BuildCastVotePanel(hasPublishingCastLastResult && Drama.HasStartedCastVoteResult());
        else BuildMotifVotePanel();
        openSynopsisDialog.OnClickUp(() => KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.DRAMA_ON_STAGE_MOTIF_SYNOPSIS));
    }

    protected override void OnDestroyed() => KvDialogDramaOnStageMotifSynopsis.Motif = null;

    private void BuildCastVotePanel(bool isCasted)
    {
        ShowMotif(isCasted);
        foreach (var (i, tab) in tabButtons.Index()) tab.Object.Active = i == 0;
        nextButton.Object.Active = prevButton.Object.Active = false;
        tabButtons[0].SetEnabled(false);
        tabButtons[0].SwitchToggle(true);
        // The first tab stands in for the elected motif whatever its place: if that is the third,
        // currentTabIndex is 2 and the tab takes the third text.
        foreach (var label in tabButtons[0].Object.GetAllBelow<KvTextLocalization>(true)) label.SetCode(motifTextCodes[currentTabIndex]);
    }

    private void BuildMotifVotePanel()
    {
        ClickTab(currentTabIndex);
        foreach (var (i, tab) in tabButtons.Index())
        {
            tab.Object.Active = i < motifs.Length;
            tab.OnClickUp(() => ClickTab(i));
        }
        nextButton.OnClickUp(() => ClickTab((currentTabIndex + 1) % motifs.Length));
        // Adding the length keeps the remainder from going negative: with three motifs, going back
        // from 0 gives (0 + 3 - 1) % 3 = 2.
        prevButton.OnClickUp(() => ClickTab((currentTabIndex + motifs.Length - 1) % motifs.Length));
    }

    private void ClickTab(int index)
    {
        currentTabIndex = index;
        tabButtons.ToggleOnly(index);
        // Only the order among the scene objects changes; the list keeps its own, so the indices
        // still hold.
        tabButtons[index].Object.PlaceLast();
        ShowMotif(false);
    }

    private void ShowMotif(bool isCasted)
    {
        var motif = KvDialogDramaOnStageMotifSynopsis.Motif = GetCurrentSelectMotif();
        if (isCasted)
        {
            motif.GetSpriteCastedImage(relationImage.Expect());
            // Sends its own request and appears when that is answered; the screen's loading does
            // not wait for it.
            curtainCall.Show(motif);
        }
        else motif.GetSpriteRelationshipImage(relationImage.Expect());
        motifTitle.Content = motif.genre;
        description.Content = motif.GetOneLineDescription();
        electedImage.Active = motif.keyId == KvScreenDramaOnStage.ElectedMotifId;
    }
}
