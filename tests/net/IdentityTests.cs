/*
 * Checks where the player's account and the installation's ID are stored, and that they outlast
 * migration, damage and clearing. The tests write files or old-style values directly, then read
 * them back through KvDef and KvDeviceInfo. Stored data is unloaded between writing and reading
 * where the test wants to see what was really saved.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.NetTests;

/// <summary>Who the player is: kept over restarts, found where earlier versions left it, never lost.</summary>
public sealed class IdentityTests : GameTest
{
    /// <summary>
    /// The client ID in the Base64 form in which it is stored.
    /// </summary>
    private static readonly string Good = Convert.ToBase64String("a:b:c"u8);

    [Fact]
    public void Old_account_is_taken_over()
    {
        new SceneObject().Add<KvAPIManager>();
        Assert.False(KvDef.IsRegistered());
        KvDeviceInfo.SetIdentifier(Good);
        File.WriteAllText(KvAPIDef.GetValidUserIdPath(), "42\n");
        Assert.True(KvDef.IsRegistered());
        KvDef.MigrateIfNecessary();
        // With the old identifier gone, the client ID read below must come from the migrated copy.
        KvDeviceInfo.DeleteIdentifier();
        KvLocalDataManager.UnloadAll();
        Assert.Equal((42u, Good), (KvDef.GetUserIDFromPersistent(), KvDef.GetClientIDFromPersistent()));

        // While the old place holds an account too, both change.
        KvDeviceInfo.SetIdentifier(Good);
        string other = Convert.ToBase64String("c:d"u8);
        KvDef.SaveUserId(43, other);
        KvLocalDataManager.UnloadAll();
        Assert.Equal((43u, other), (KvDef.GetUserIDFromPersistent(), KvDeviceInfo.GetIdentifier()));
    }

    [Fact]
    public void Installation_keeps_its_identity()
    {
        string id = KvDeviceInfo.UDIDForVendor();
        Assert.Matches("^[0-9a-f]{16}:[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$", id);
        KvDef.MigrateIfNecessary();
        // After the migration GetUUID no longer depends on this file: it still gives the first ID,
        // though the file is damaged and the local data cleared. UDIDForVendor meets the damage
        // with a new ID and then stays with that one.
        File.WriteAllText(Path.Combine(Files.DataFolder, "device_id"), "damaged");
        KvLocalDataManager.ClearLocalData();
        Assert.Equal(id, KvDef.GetUUID());
        string fresh = KvDeviceInfo.UDIDForVendor();
        Assert.NotEqual(id, fresh);
        Assert.Equal(fresh, KvDeviceInfo.UDIDForVendor());
    }

    /// <summary>With another place or name in the code, every player would be a stranger to the server.</summary>
    [Fact]
    public void An_account_is_found_where_players_have_it()
    {
        // Three dollar signs make {{{id}}} the placeholder and leave the double braces of the JSON
        // as they are.
        const string id = "0123456789abcdef:01234567-89ab-cdef-0123-456789abcdef", saved = $$$"""
            {"mbrDataList":[{"key":"ClientId","value":{"type":0,"str":"YTpiOmM="}},{"key":"UserId","value":{"type":5,"str":"42"}},
            {"key":"UUID","value":{"type":0,"str":"{{{id}}}"}}]}
            """;
        // Written past the saving code, with path and key names spelt out, so that renaming any of
        // them in the client fails here.
        Files.Write(Path.Combine(Files.DataFolder, "LocalData/DefaultClass/Auth.json"),
            KvCrypt.EncryptString(saved, KvLocalDataManager.c_P));
        Assert.Equal((42u, Good, id), (KvDef.GetUserIDFromPersistent(), KvDef.GetClientIDFromPersistent(), KvDef.GetUUID()));
    }

    [Theory]
    [InlineData("a:b:c", 1u, "Basic Yjph")]
    [InlineData("ab", 1u, null)]
    [InlineData("a:b", 0u, null)]
    public void Only_what_can_log_in_is_stored(string clientId, uint userId, string? grant)
    {
        string encoded = Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes(clientId));
        KvDef.SaveUserId(userId, encoded);
        // The same ID without Base64 must not count: in the first case the grant still comes from
        // the encoded one, and in the others nobody is registered. An ID without a colon or a user
        // ID of 0 is refused even when encoded.
        KvDef.SaveUserId(userId, clientId);
        Assert.Equal(grant is not null, KvDef.IsRegistered());
        if (grant is not null) Assert.Equal(grant, KvOAuth.AuthorizationGrant(KvDef.GetClientIDFromPersistent()!));
    }
}
