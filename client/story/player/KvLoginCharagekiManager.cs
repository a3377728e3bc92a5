namespace Troupe.Client;

/// <summary>The dramas that play on the way home, one after the other, and how far they have come.</summary>
[OfPlayer]
public class KvLoginCharagekiManager
{
    private KvResponseLoginDramaEvents? response;
    private int charagekiIndex;

    public KvLoginCharagekiManager(KvResponseLoginDramaEvents pRes)
    {
        I = this;
        response = pRes;
    }

    public static KvLoginCharagekiManager? I { get; private set; }

    public void Destory()
    {
        I = null;
        response = null;
        charagekiIndex = 0;
    }

    public bool IsEndLoginCharageki() => charagekiIndex >= (response?.dramaIds.Count ?? 0);

    /// <summary>Goes to the next drama as soon as no screen change runs; it leads back home.</summary>
    public void PlaySpecialCharageki() =>
        Observable.EveryUpdate().Where(_ => KvUIManager.I?.InternalIsIdle() == true).Take(1).Subscribe(_ => RequestNext());

    private void RequestNext()
    {
        if (IsEndLoginCharageki()) return;
        KvScreenCharageki.Request(new()
        {
            charagekiType = KvScreenCharageki.eCHARAGEKITYPE.DRAMA_ID, dramaId = response!.dramaIds[charagekiIndex++],
        });
    }
}
