namespace Kv.Work;

/// <summary>Explains a kind of run.</summary>
public interface ITipsEventHandler
{
    void OnShowTips();
}
