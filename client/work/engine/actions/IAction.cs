namespace Kv.Work;

/// <summary>One result of a week. It is saved with the run: see <see cref="WorkSaveFormat"/>.</summary>
public interface IAction;
