namespace Troupe.Client;

/// <summary>A vote for a motif, of which its genre says all.</summary>
public sealed class KvDialogDramaOnStageHistoryMotifListItem : KvDialogDramaOnStageHistoryListItem;
