/*
 * Gives KvMigrationDAO its two stores for this identity: the local data, which it can write, and
 * the device information, which it only reads here.
 */
namespace Troupe.Client;

/// <summary>The installation's identity: in the namespace "Auth" now, made and formerly kept by the device information.</summary>
public sealed class KvUuidDAE : IMigrationDataAccessExecutor<KvUUID>
{
    private const string Namespace = KvDef.NamespaceAuth, Key = "UUID";

    public KvUUID? ReadByNewWay() =>
        KvLocalDataManager.HasKey(Key, Namespace) ? KvUUID.Create(KvLocalDataManager.Get(Key, "", Namespace)) : null;

    /// <summary>
    /// Reading makes the identity when there is none yet.
    /// </summary>
    public KvUUID? ReadByOldWay() => KvUUID.Create(KvDeviceInfo.UDIDForVendor());

    public bool UpdateByNewWay(KvUUID? value)
    {
        // KvMigrationDAO.Update passes null on, and false here stops it before it touches the old
        // store.
        if (value is null || !value.Validate()) return false;
        KvLocalDataManager.Set(Key, value.GetValue(), Namespace);
        KvLocalDataManager.Save(Namespace);
        return true;
    }

    public bool UpdateByOldWay(KvUUID value) => false;

    public bool DeleteByNewWay() => false;

    public bool DeleteByOldWay() => false;
}
