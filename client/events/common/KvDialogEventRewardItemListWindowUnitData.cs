namespace Troupe.Client;

/// <summary>A row for the reward of an event.</summary>
public class KvDialogEventRewardItemListWindowUnitData : KvDialogItemListWindowUnitData;
