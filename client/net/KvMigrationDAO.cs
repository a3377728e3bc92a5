namespace Troupe.Client;

/// <summary>One stored value that may still lie where earlier versions kept it. Every call reads the stores afresh.</summary>
public sealed class KvMigrationDAO<T>(IMigrationDataAccessExecutor<T> mbrDAE) where T : class, IValidator
{
    /// <summary>The value of the new store when valid, else that of the old one, else null.</summary>
    public T? Read() => Valid(mbrDAE.ReadByNewWay()) ?? Valid(mbrDAE.ReadByOldWay());

    /// <summary>Writes to the new store, and to the old one while that still holds a valid value.</summary>
    public bool Update(T? value)
    {
        if (!mbrDAE.UpdateByNewWay(value)) return false;
        if (Validate(mbrDAE.ReadByOldWay())) mbrDAE.UpdateByOldWay(value!);
        return true;
    }

    public bool Exists() => HasFinishedMigrate() || Validate(mbrDAE.ReadByOldWay());

    /// <summary>Deletes from both stores; true when both had something to delete.</summary>
    public bool Delete() => mbrDAE.DeleteByNewWay() & mbrDAE.DeleteByOldWay();

    public void MigrateIfNecessary()
    {
        if (!HasFinishedMigrate()) Migrate();
    }

    /// <summary>Copies the old store's value to the new one, which keeps its own when it has one.</summary>
    public bool Migrate() =>
        HasFinishedMigrate() || Valid(mbrDAE.ReadByOldWay()) is not { } old || mbrDAE.UpdateByNewWay(old);

    public bool HasFinishedMigrate() => Validate(mbrDAE.ReadByNewWay());

    public static bool Validate(T? value) => value is not null && value.Validate();

    private static T? Valid(T? value) => Validate(value) ? value : null;
}
