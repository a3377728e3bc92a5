namespace Kv.Work;

/// <summary>A page or a dialog of the work screen.</summary>
public interface IView;
