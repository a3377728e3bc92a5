namespace Troupe.Client;

/// <summary>The accessors of the login identity and of the installation's identity.</summary>
public static class KvMigrationDAOFactory
{
    public static KvMigrationDAO<KvAuthId> CreateAuthIdDAO() => new(new KvAuthIdDAE());

    public static KvMigrationDAO<KvUUID> CreateUuidDAO() => new(new KvUuidDAE());
}
