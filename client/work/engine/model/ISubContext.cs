namespace Kv.Work;

/// <summary>A typed piece of a run's state. It is saved with the run: see <see cref="WorkSaveFormat"/>.</summary>
public interface ISubContext;
