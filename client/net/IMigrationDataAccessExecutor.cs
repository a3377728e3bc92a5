namespace Troupe.Client;

/// <summary>How one value is kept in the new store and was kept in the old one. Absent values read as null.</summary>
public interface IMigrationDataAccessExecutor<T> where T : class
{
    T? ReadByNewWay();
    T? ReadByOldWay();
    bool UpdateByNewWay(T? value);
    bool UpdateByOldWay(T value);
    bool DeleteByNewWay();
    bool DeleteByOldWay();
}
