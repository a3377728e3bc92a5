namespace Troupe.Client;

/// <summary>The pause of the timing check, which asks whether to leave it.</summary>
public class KvDialogPauseLiveTrimExitConfirm : KvDialogPauseLivePracticeExitConfirm;
