namespace Kv.Work;

/// <summary>Where a run is kept between its steps.</summary>
public interface IWorkContextRepository
{
    bool HasStoredContext();

    /// <summary>Null when what is stored cannot be read; it is gone then.</summary>
    WorkContext? Load();

    void Store(WorkContext context);

    void Delete();
}
