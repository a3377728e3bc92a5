/*
 * Pairs idols with roles through one state object that both groups share, and enables OK once
 * every role has an idol. Accept stores the pairs in the static CastingData, which the following
 * dialogs read and which also marks the vote as one for a cast. Coming back here, the same data
 * fills the roles again.
 */
namespace Troupe.Client;

/// <summary>The first step of a cast vote: an idol for every role. It begins with the staged cast, if there is one.</summary>
public sealed class KvDialogDramaOnStageSelectCast : KvDialogDramaOnStageBase
{
    private const int c_MOST_AT_FULL_SIZE = 6;

    public float groupScaleDefault = 1, groupScaleMin = 0.85f;

    [Set] private KvButtonFast okButton;
    [Set] private KvDramaOnStageSelectCastGroup castGroup;
    [Set] private KvDramaOnStageSelectCharacterGroup characterGroup;

    private readonly KvDramaOnStageSelectCastState stateManager = new();

    /// <summary>Null unless a cast is being voted for.</summary>
    public static IReadOnlyList<KvDramaOnStageCastingData>? CastingData { get; private set; }

    private bool IsComplete => castGroup.CastItems.All(role => role.GetMasterCharacter() is not null);

    /// <summary>
    /// Wraps the list without copying it, so the caller should not change it afterwards.
    /// </summary>
    public static void SetCastingData(List<KvDramaOnStageCastingData> castingDataList) => CastingData = castingDataList.AsReadOnly();

    public static void ClearVoteData() => CastingData = null;

    protected override void OnStarted()
    {
        okButton.SetUsable(false);
        okButton.OnClickUp(Accept);
        // Six characters still get the full scale; from seven on, both groups shrink to the
        // smaller one.
        float scale = KvScreenDramaOnStage.TargetCharacters.Count > c_MOST_AT_FULL_SIZE ? groupScaleMin : groupScaleDefault;
        castGroup.Init(KvScreenDramaOnStage.ElectedMotifId, stateManager, scale);
        characterGroup.Init(stateManager, scale);
        // Set before the prefill, so that the button can follow the selections made there too.
        stateManager.SetSelectedCallback(() => okButton.SetUsable(IsComplete));
        foreach (var casting in CastingData ?? []) Prefill(casting);
    }

    protected override void OnLeft() => ClearVoteData();

    private void Prefill(KvDramaOnStageCastingData casting)
    {
        var idol = characterGroup.CharacterItems.FirstOrDefault(item => item.GetMasterCharacter()?.keyId == casting.character.keyId);
        var role = castGroup.CastItems.FirstOrDefault(item => item.GetMasterCast().keyId == casting.cast.keyId);
        // Both are looked up before either is selected, so a casting with no match leaves no
        // half-made pair behind.
        if (idol is null || role is null) return;
        stateManager.SetSelectItem(idol);
        stateManager.SetSelectItem(role);
    }

    private void Accept()
    {
        if (!IsComplete) return;
        SetCastingData([.. castGroup.CastItems.Select(role => role.GetCastVoteData())]);
        GoOnTo(KvDialogDef.eDIALOGPATHTYPE.DRAMA_ON_STAGE_CONFIRM_USE_VOTE_ITEM);
    }
}
