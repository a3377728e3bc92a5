namespace Kv.CutinEffect;

/// <summary>Steps that cut-ins of both kinds share.</summary>
public static class CutinSteps
{
    public const string Folder = "CutinEffect/";

    /// <summary>The small loading display shows until the result is disposed.</summary>
    public static IDisposable ShowLoading()
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        return Disposable.Create(() => KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG));
    }

    /// <summary>Without shadow and presents. Her pictures stay when she goes, since the host may be showing her too.</summary>
    public static async Task<KvChibiChara> LoadChibi(SceneObject parent, int characterId, CancellationToken ct)
    {
        var chibi = await KvAwait.Next(KvChibiChara.LoadAsObservable(parent, Character(characterId)), ct);
        chibi.SetUnloadAllLoadedObjects(false);
        return chibi;
    }

    /// <summary>Opens a dialog and waits until it calls back.</summary>
    /// <param name="stage">Hands the dialog its inputs, that callback among them.</param>
    public static Task ShowDialog(KvDialogDef.eDIALOGPATHTYPE dialog, Action<Action> stage, CancellationToken ct) => KvAwait.Done(done =>
    {
        stage(done);
        KvUIManager.ReqDialog(dialog);
    }, ct);

    public static KvMasterCharacter Character(int characterId) => KvMasterManager.GetMasterData<KvMasterCharacter>()[characterId];
}
