namespace Kv.Work;

/// <summary>Explains the work of a main quest.</summary>
public sealed class ZorviProStoryTipsEventHandler : ITipsEventHandler
{
    public void OnShowTips() => WorkCalls.ShowTips(done => KvDescriptionSet.CreateList(KvDescriptionSet.eDESCRIPTION_TYPE.WORK, done));
}
