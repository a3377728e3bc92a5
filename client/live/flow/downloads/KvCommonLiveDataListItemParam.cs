namespace Troupe.Client;

/// <summary>How a row asks its list for the live at an index, and tells of a tap.</summary>
public record KvCommonLiveDataListItemParam(Func<int, KvMasterLive> pGetMasterLive, Func<int, bool> pGetSelectionState,
    Action<int> pOnClicked);
