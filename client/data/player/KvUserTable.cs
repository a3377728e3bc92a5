namespace Troupe.Client;

/// <summary>A table that one call fetches whole.</summary>
public abstract class KvUserTable<TResponse>(KvAPIDef.eAPITYPE call) : KvUserTableBase where TResponse : new()
{
    protected virtual object Request => new KvRequestGeneric { user_id = KvDef.GetUserIDFromPersistent() };

    public override void RequestAPI(Action? pCbOnEnd) => KvAPIManager.ReqAPI(call, Filler(pCbOnEnd), Request);

    public override void AddApiCacheToCluster(KvAPICacheCluster pCluster, Action? pCbOnEnd) =>
        pCluster.AddCache(call, Filler(pCbOnEnd), Request);

    private Action<TResponse> Filler(Action? onEnd) => response =>
    {
        Clear();
        Parse(response);
        onEnd?.Invoke();
    };

    /// <summary>Empties a table that <see cref="Parse"/> only adds to.</summary>
    protected virtual void Clear() { }

    /// <summary>Takes over what an answer holds.</summary>
    public abstract void Parse(TResponse pResponse);
}
