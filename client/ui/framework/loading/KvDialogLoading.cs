namespace Troupe.Client;

/// <summary>The display while a dialog loads or a server call runs.</summary>
public class KvDialogLoading : KvLoadingObject;
