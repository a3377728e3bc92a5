namespace Kv.Work;

/// <summary>Whether a run plays itself.</summary>
public interface IAutoModeFlag
{
    bool IsEnabled { get; }
}
