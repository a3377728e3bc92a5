namespace Kv.Work;

/// <summary>Explains the work of an event.</summary>
public sealed class MarathonTipsEventHandler(int eventId) : ITipsEventHandler
{
    public void OnShowTips() =>
        WorkCalls.ShowTips(done => KvDescriptionSet.CreateList(KvDescriptionSet.eDESCRIPTION_TYPE.MARATHON_WORK, eventId, done));
}
