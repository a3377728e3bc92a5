/*
 * Makes one item for each idol in the screen's TargetCharacters, in that order, so the screen must
 * have filled that list before Init runs.
 */
namespace Troupe.Client;

/// <summary>The idols who can be cast.</summary>
public sealed class KvDramaOnStageSelectCharacterGroup : KvDramaOnStageSelectGroup<KvDramaOnStageSelectCharacterItem>
{
    public IReadOnlyList<KvDramaOnStageSelectCharacterItem> CharacterItems => items;

    public void Init(KvDramaOnStageSelectCastState state, float groupScale) =>
        Build(KvScreenDramaOnStage.TargetCharacters, groupScale, (item, idol) => item.Init(idol, state));
}
