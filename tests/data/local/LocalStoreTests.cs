/*
 * Checks the encrypted key-value store, the stored user classes and the cipher beneath them,
 * partly by reading and damaging the files directly. Set changes memory, Save writes a named file,
 * and Get reads from memory or, after an unload, from the file. Broken files raise an error once
 * and are then gone, except the one named Auth, which is put aside. FileOf and Folder have to
 * match the place where the store writes.
 */
using System.Security.Cryptography;
using Troupe.Client;

namespace Troupe.Tests.DataTests;

/// <summary>The encrypted store: what is saved comes back, what is broken is cleared away, the account stays.</summary>
public sealed class LocalStoreTests : GameTest
{
    private static string Folder => Path.Combine(Troupe.Engine.Files.DataFolder, "LocalData", "DefaultClass");

    private static string FileOf(string name) => Path.Combine(Folder, name + ".json");

    /// <summary>
    /// The initial values double as the defaults expected once a broken record has been cleared.
    /// </summary>
    public sealed class Record
    {
        public int number = 3;
        public List<string> texts = ["a"];
    }

    [Fact]
    public void Values_survive_only_when_saved()
    {
        KvLocalDataManager.Set("K", 5, "N");
        KvLocalDataManager.Save("N");
        Assert.Equal("""{"mbrDataList":[{"key":"K","value":{"type":1,"str":"5"}}]}""",
            KvCrypt.DecryptString(File.ReadAllBytes(FileOf("N")), KvLocalDataManager.c_P));

        // The 6 exists only in memory; loading with true drops it and brings back the saved 5.
        KvLocalDataManager.Set("K", 6, "N");
        Assert.Equal(6, KvLocalDataManager.Get("K", 0, "N"));
        KvLocalDataManager.Load(true, "N");
        Assert.Equal(5, KvLocalDataManager.Get("K", 0, "N"));
    }

    [Fact]
    public void Every_type_comes_back_as_itself_only()
    {
        KvLocalDataManager.Set("text", "ä;\"");
        KvLocalDataManager.Set("int", int.MinValue);
        KvLocalDataManager.Set("float", 0.7f);
        KvLocalDataManager.Set("bool", true);
        KvLocalDataManager.Set("long", long.MaxValue);
        KvLocalDataManager.Set("uint", uint.MaxValue);
        KvLocalDataManager.Set("double", 1.5);
        KvLocalDataManager.SaveAll();
        // Unloading forces the following reads to go to the files.
        KvLocalDataManager.UnloadAll();
        Assert.Equal("ä;\"", KvLocalDataManager.Get("text", ""));
        Assert.Equal(int.MinValue, KvLocalDataManager.Get("int", 0));
        Assert.Equal(0.7f, KvLocalDataManager.Get("float", 0f));
        Assert.True(KvLocalDataManager.Get("bool", false));
        Assert.Equal(long.MaxValue, KvLocalDataManager.Get("long", 0L));
        Assert.Equal(uint.MaxValue, KvLocalDataManager.Get("uint", 0u));
        // A value is not converted: the stored int asked for as long gives the default. A null
        // default for text comes back as an empty string, and a double is not stored at all.
        Assert.Equal(-1L, KvLocalDataManager.Get("int", -1L));
        Assert.Equal("", KvLocalDataManager.Get<string>("none", null!));
        Assert.False(KvLocalDataManager.HasKey("double"));
    }

    [Fact]
    public void Broken_files_are_cleared_away_but_never_the_account()
    {
        KvLocalDataManager.SaveUserClass(new Record(), "R");
        Directory.CreateDirectory(Folder);
        string record = Path.Combine(Folder, "../UserClass/R.json");
        // Properly encrypted, so decryption succeeds and only the parsing fails. The plain
        // "damaged" files already fail at decryption.
        File.WriteAllBytes(record, KvCrypt.EncryptString("no JSON", KvLocalDataManager.c_P));
        File.WriteAllText(FileOf("N"), "damaged");
        File.WriteAllText(FileOf("Auth"), "damaged");

        Assert.Contains("Failed to parse local file. : R",
            Assert.Throws<ArgumentException>(() => KvLocalDataManager.LoadUserClass<Record>("R")).Message);
        // The failed read removed the file, so the second one starts from the defaults.
        Assert.Equal(3, KvLocalDataManager.LoadUserClass<Record>("R")!.number);
        Assert.Contains("Failed to decrypt local file. : N",
            Assert.ThrowsAny<CryptographicException>(() => KvLocalDataManager.Get("K", 1, "N")).Message);
        Assert.Equal(1, KvLocalDataManager.Get("K", 1, "N"));

        // A damaged account does not throw but looks empty; the news of its loss is handed out
        // once and then reset.
        Assert.False(KvLocalDataManager.HasKey("UserId", "Auth"));
        Assert.Equal((true, false), (KvLocalDataManager.TakeNewsOfLostAccount(), KvLocalDataManager.TakeNewsOfLostAccount()));
        KvLocalDataManager.ClearLocalData();
        // The copy put aside keeps its content and outlives the clearing of all local data.
        Assert.Equal("damaged", File.ReadAllText(FileOf("Auth") + ".damaged"));
        Assert.False(File.Exists(record));
    }

    /// <summary>
    /// Padding fills up to the next multiple of 16, with a whole block when the length already
    /// fits, and 8 bytes are added: 16 becomes 32 + 8 = 40, and 100 becomes 112 + 8 = 120.
    /// </summary>
    [Theory]
    [InlineData(0, 24)]
    [InlineData(16, 40)]
    [InlineData(100, 120)]
    public void Cipher_gives_back_exactly_what_it_got(int length, int encryptedLength)
    {
        byte[] plain = RandomNumberGenerator.GetBytes(length);
        byte[] encrypted = KvCrypt.EncryptBytes(plain, "word");
        Assert.Equal(encryptedLength, encrypted.Length);
        Assert.Equal(plain, KvCrypt.DecryptBytes(encrypted, "word"));
        // One byte less leaves an incomplete last block, which must be refused.
        Assert.ThrowsAny<CryptographicException>(() => KvCrypt.DecryptBytes(encrypted[..^1], "word"));
    }

    [Fact]
    public void Password_is_the_built_in_one_until_set()
    {
        Assert.Equal(KvBuildSettings.I.FilePassword, KvCrypt.GetPassword());
        KvCrypt.SetPassword("other");
        Assert.Equal("other", KvCrypt.GetPassword());
        KvCrypt.ClearPassword();
        Assert.Equal(KvBuildSettings.I.FilePassword, KvCrypt.GetPassword());
    }
}
