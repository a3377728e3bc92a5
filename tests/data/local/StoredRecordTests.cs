/*
 * Saves small client records, loads them again and checks which values are adjusted on the way.
 * Live settings exist twice, as the current ones and as defaults, and the two treat the last 3D
 * show differently. The asset version and the id list are plain round trips through a file.
 */
using Troupe.Client;
using Show = Troupe.Client.KvScreenZethLive.eLIVE_OPERATION_TYPE;

namespace Troupe.Tests.DataTests;

public sealed class StoredRecordTests : GameTest
{
    [Fact]
    public void Live_settings_are_kept()
    {
        KvLocalDataLiveSetting.TryResetTemporaryLiveSettingFlag();
        Assert.False(KvLocalDataLiveSetting.IsExistsLocalData());

        var setting = new KvLocalDataLiveSetting
        {
            liveOperationType = Show.LIGHTWEIGHT_2D, noteLatency = 1500, useTemporaryLiveOperationType = true,
        };
        KvLocalDataLiveSetting.SaveLiveSetting(setting);
        KvLocalDataLiveSetting.SaveDefaultLiveSetting(setting.Copy());
        setting = KvLocalDataLiveSetting.LoadLiveSetting();
        // The latency of 1500 is cut to 1000. While the temporary flag is set, the 2D choice is
        // answered with the light 3D show; resetting the flag brings the stored choice back.
        Assert.Equal((1000, Show.LIGHTWEIGHT_3D), (setting.noteLatency, setting.LiveOperationType));
        KvLocalDataLiveSetting.TryResetTemporaryLiveSettingFlag();
        Assert.Equal(Show.LIGHTWEIGHT_2D, KvLocalDataLiveSetting.LoadLiveSetting().LiveOperationType);
    }

    /// <summary>
    /// Choosing 2D leaves the remembered 3D show alone in the settings, but the defaults then
    /// remember the light 3D one.
    /// </summary>
    [Theory]
    [InlineData(Show.NORMAL_3D, Show.NORMAL_3D, Show.NORMAL_3D)]
    [InlineData(Show.LIGHTWEIGHT_3D, Show.LIGHTWEIGHT_3D, Show.LIGHTWEIGHT_3D)]
    [InlineData(Show.LIGHTWEIGHT_2D, Show.NORMAL_3D, Show.LIGHTWEIGHT_3D)]
    public void The_last_3d_show_is_remembered(Show chosen, Show inSettings, Show inDefaults)
    {
        var setting = new KvLocalDataLiveSetting { liveOperationType = chosen, last3dOperationType = Show.NORMAL_3D };
        KvLocalDataLiveSetting.SaveLiveSetting(setting);
        KvLocalDataLiveSetting.SaveDefaultLiveSetting(setting);
        Assert.Equal(inSettings, KvLocalDataLiveSetting.LoadLiveSetting().last3dOperationType);
        Assert.Equal(inDefaults, KvLocalDataLiveSetting.LoadDefaultLiveSetting().last3dOperationType);
    }

    /// <summary>
    /// The range from -1000 to 1000 is shown as 0 to 200, ten stored units to a step: -5 gives 99.5
    /// and is shown as 100.
    /// </summary>
    [Theory]
    [InlineData(-1000, 0)]
    [InlineData(-5, 100)]
    [InlineData(1000, 200)]
    public void Latency_is_shown_in_steps(int stored, int shown) =>
        Assert.Equal(shown, KvLocalDataLiveSetting.ConvertNoteLatencyInToOut(stored));

    [Fact]
    public void Version_records_and_id_lists_are_kept()
    {
        string path = Path.Combine(Troupe.Engine.Files.DataFolder, "_Versions", "__version_info.dat");
        Assert.Null(KvLocalDataAssetVersion.Load(path));
        KvLocalDataAssetVersion.Write(path, new(7, "https://a/", ""));
        var version = KvLocalDataAssetVersion.Load(path)!;
        Assert.Equal((7u, "https://a/", KvCrypt.GetPassword()), (version.GetVersion(), version.GetBaseURL(), version.GetPassword()));

        // The id is added twice but kept once, and a new object proves that it came from the file.
        var ids = new KvIdListDataStore();
        ids.AddId(3);
        ids.AddId(3);
        ids.SaveLocalData("SEEN");
        ids = new KvIdListDataStore();
        ids.LoadLocalData("SEEN");
        Assert.True(ids.Contains(3));
        Assert.Equal("""{"ids":[3]}""", KvJson.Encode(ids));
    }
}
