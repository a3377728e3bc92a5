/*
 * Reads, writes and deletes the login identity in two stores: a pair of keys in the auth
 * namespace, and the device identifier with a user ID file. Either read gives null unless both
 * halves are there and pass the validation in KvAuthId. Nothing here moves an identity from one
 * store to the other; that is left to the caller.
 */
using System.Globalization;

namespace Troupe.Client;

/// <summary>The login identity: in the namespace "Auth" now, formerly in two files of their own.</summary>
public sealed class KvAuthIdDAE : IMigrationDataAccessExecutor<KvAuthId>
{
    private const string Namespace = KvDef.NamespaceAuth, ClientId = "ClientId", UserId = "UserId";

    public KvAuthId? ReadByNewWay() =>
        KvLocalDataManager.HasKey(ClientId, Namespace) && KvLocalDataManager.HasKey(UserId, Namespace)
            ? KvAuthId.Create(KvLocalDataManager.Get(ClientId, "", Namespace), KvLocalDataManager.Get(UserId, 0u, Namespace))
            : null;

    public KvAuthId? ReadByOldWay() => KvAuthId.Create(KvDeviceInfo.GetIdentifier(), ReadUserIdByOldWay());

    public static uint ReadUserIdByOldWay()
    {
        string path = KvAPIDef.GetValidUserIdPath();
        if (!File.Exists(path)) return 0;
        // Text that does not fit a uint, such as "-5" or "4294967296", gives 0 like a missing
        // file, and KvAuthId refuses 0.
        return uint.TryParse(File.ReadAllText(path).Trim(), CultureInfo.InvariantCulture, out uint id) ? id : 0;
    }

    public bool UpdateByNewWay(KvAuthId? value)
    {
        if (value is null || !value.Validate()) return false;
        KvLocalDataManager.Set(ClientId, value.GetCliendId(), Namespace);
        KvLocalDataManager.Set(UserId, value.GetUserId(), Namespace);
        KvLocalDataManager.Save(Namespace);
        return true;
    }

    public bool UpdateByOldWay(KvAuthId value)
    {
        // The identifier goes first: when it is refused, the file stays as it was.
        if (!KvDeviceInfo.SetIdentifier(value.GetCliendId())) return false;
        Files.Write(KvAPIDef.GetValidUserIdPath(), value.GetUserId().ToString(CultureInfo.InvariantCulture));
        return true;
    }

    public bool DeleteByNewWay()
    {
        // One key is enough, so half a pair is cleared too; with neither, the delete counts as
        // done and nothing is saved.
        bool found = KvLocalDataManager.HasKey(ClientId, Namespace) | KvLocalDataManager.HasKey(UserId, Namespace);
        if (!found) return true;
        KvLocalDataManager.Delete(ClientId, Namespace);
        KvLocalDataManager.Delete(UserId, Namespace);
        KvLocalDataManager.Save(Namespace);
        return true;
    }

    public bool DeleteByOldWay()
    {
        if (!KvDeviceInfo.DeleteIdentifier()) return false;
        string path = KvAPIDef.GetValidUserIdPath();
        if (File.Exists(path)) File.Delete(path);
        return true;
    }
}
