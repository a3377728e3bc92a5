namespace Troupe.Client;

/// <summary>What the buttons around the idol's picture do.</summary>
public record KvScreenIdolFileIdolViewButtonActionPayload(Action updateComment, Action showIdolImage, Action showIdolChibiChara,
    Action chibiCharaAnimChange, Action show3dViewMode, Predicate<KvMasterCharacter> is3dViewModeAvailable);
