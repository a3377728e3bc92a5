/*
 * Holds the chosen idol and costume and turns them into asset paths. SetCharacter replaces the
 * character, her costume list and the assignment together, so that they agree with each other. The
 * assignment is a fresh object made here, not one of the player's decks. The costume dialog
 * receives that same object, and Costume reads the choice from it whenever a path or id is asked
 * for.
 */
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe.Client;

/// <summary>Who is shown in the 3D view, and in what. Nothing of it is saved.</summary>
public class KvModelViewerDomain
{
    private readonly string locale;
    private readonly KvMasterCharacter[] ownedCharacters;
    private KvUserDeckAssignment assignment;
    private KvUserCharacterLiveCostume[] liveCostumes;

    /// <param name="locale">The screen that opens the view.</param>
    public KvModelViewerDomain(string locale, KvMasterCharacter masterCharacter, KvUserCharacterLiveCostume? userCharacterLiveCostume)
    {
        this.locale = locale;
        var idols = KvUserData.GetUserCharacters().characters;
        // Idols without a costume are left out, so the idol dialog does not offer them as
        // selectable.
        ownedCharacters = [.. idols.Where(idol => idol.GetLiveCostumes().Length > 0).Select(idol => idol.GetMasterCharacter())];
        // Must come first: it creates the assignment with the normal costume, which the requested
        // one then replaces. Null or another idol's costume fails the comparison below and leaves
        // the normal one.
        SetCharacter(masterCharacter);
        if (userCharacterLiveCostume?.GetMasterCharacterLiveCostume()?.characterId == (int)masterCharacter.keyId)
            assignment!.SetCostume(userCharacterLiveCostume.id);
    }

    public KvMasterCharacter Character { get; private set; }

    public bool HasCostumes => liveCostumes.Length > 0;

    public string DialogShownFlagKey => "model_viewer_device_rotation_has_shown_" + locale;

    /// <summary>
    /// Falls back to the normal costume's master row when she has no costumes or the assignment
    /// leads to none.
    /// </summary>
    private KvMasterCharacterLiveCostume Costume =>
        (HasCostumes ? assignment.FindUserCharacterLiveCostume()?.GetMasterCharacterLiveCostume() : null)
        ?? KvModelViewerAssetResolver.NormalCostumeOf(Character);

    /// <summary>In her normal costume; one of whom the player has no card wears that too, and has no other.</summary>
    public void SetCharacter(KvMasterCharacter masterCharacter)
    {
        Character = masterCharacter;
        // Of several cards of one idol the lowest cardId wins, so 12 is taken before 30. Without a
        // card this is null, which leaves the costume list empty and both ids below at 0.
        var card = KvUserData.GetUserCards().cards.Where(x => x.GetMasterCard().characterId == masterCharacter.keyId).MinBy(x => x.cardId);
        liveCostumes = [.. card?.FindValidLiveCostumes() ?? []];
        assignment = new KvUserDeckAssignment();
        assignment.SetCard(card?.id ?? 0, Array.Find(liveCostumes, x => x.GetMasterCharacterLiveCostume()!.IsNormalCostume())?.id ?? 0);
    }

    public int GetCurrentLiveCostumeId() => (int)Costume.keyId;

    public string GetModelAssetPath() => KvModelViewerAssetResolver.ModelPathOf(Costume);

    public string GetMotionAssetPath() => KvModelViewerAssetResolver.StandbyPathOf(Character);

    /// <summary>Tells how the view is handled, once for each screen that opens it.</summary>
    public void TryRequestConfirmDeviceRotationDialog()
    {
        if (KvLocalDataManager.Get(DialogShownFlagKey, false)) return;
        // The flag is written in the callback handed to the dialog, not on request; until that has
        // run, the next opening from this screen asks again.
        KvDialogCommonCloseOnly.SetInputParameter(() =>
        {
            KvLocalDataManager.Set(DialogShownFlagKey, true);
            KvLocalDataManager.Save();
        });
        KvUIManager.ReqDialog(CONFIRM_DEVICE_ROTATION);
    }

    public void RequestCharacterChange(Action onComplete)
    {
        if (KvUIManager.IsDialogExistOnScreen()) return;
        KvDialogUnitIdolSelect.SetInputParameter(new()
        {
            units = [.. KvMasterManager.GetMasterData<KvMasterUnit>().Values], selectedCharacter = Character,
            selectableCharacters = ownedCharacters,
            onCharacterSelected = selected =>
            {
                // A null selection keeps the present idol, yet onComplete still runs; the viewer
                // then finds the same costume id and loads nothing.
                if (selected is not null) SetCharacter(selected);
                onComplete();
            },
        });
        KvUIManager.ReqDialog(UNIT_IDOL_SELECT_PORTRAIT);
    }

    public void RequestCostumeChange(Action onComplete)
    {
        if (KvUIManager.IsDialogExistOnScreen()) return;
        // The callback carries no choice, so the caller has to compare costume ids before and
        // after.
        KvDialogLiveCostumeChange.SetParam(new() { deckAssignment = assignment, liveCostumes = liveCostumes, cbCloseDialog = onComplete });
        KvUIManager.ReqDialog(DECK_EDIT_LIVE_COSTUME_CHANGE_PORTRAIT);
    }
}
