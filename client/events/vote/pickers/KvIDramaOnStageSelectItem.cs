namespace Troupe.Client;

/// <summary>A role or an idol in the cast picker. A role and its idol are each other's pair.</summary>
public interface KvIDramaOnStageSelectItem
{
    /// <summary>Shows it as being picked.</summary>
    void SelectItem();

    /// <summary>Shows it as settled: assigned, or empty.</summary>
    void AcceptSelectItem();

    /// <summary>Shows it as not picked.</summary>
    void SelectCancel();

    KvIDramaOnStageSelectItem? GetPairItem();

    /// <summary>Nothing is its own pair.</summary>
    void SetPairItem(KvIDramaOnStageSelectItem? item);

    /// <summary>The idol that it stands for or holds.</summary>
    KvMasterCharacter? GetMasterCharacter();

    void SetMasterCharacter(KvMasterCharacter? masterCharater);
}
