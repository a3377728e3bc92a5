using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kv.Work;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using static Troupe.Client.KvLiveResolution;
using static Troupe.Client.KvScreenZethLive;
using static Troupe.Client.ZrDef;
using eLIVE_TYPE = Troupe.Client.KvDef.eLIVE_TYPE;
using State = Kv.Work.WorkContext.State;

namespace Troupe.Tests.SavesTests;

/// <summary>
/// What players have is saved under the names in the code, so a careless rename takes it from all of them. The files here are such saves,
/// with something in every member, but for the new player's: it has the null of all that she does not have yet. Whatever is new belongs in
/// there; what is there already has to come back for good.
/// </summary>
public sealed class SavesTests : GameTest
{
    /// <summary>Throws at a null where the code expects none.</summary>
    private static readonly JsonSerializerOptions NoStrayNull =
        new() { IncludeFields = true, IgnoreReadOnlyProperties = true, RespectNullableAnnotations = true };

    /// <param name="isForLong">A run is over soon, and its file may lack what is new.</param>
    [Theory]
    [InlineData("player", true), InlineData("new-player", true), InlineData("settings", true), InlineData("memorial", true)]
    [InlineData("quest-run", false), InlineData("event-run", false)]
    public void What_players_have_saved_outlives_a_change_of_the_code(string save, bool isForLong)
    {
        string file = $"tests/saves/{save}.json", saved = File.ReadAllText(Path.Combine(Files.ShippedFolder, "..", file)), again = "";
        string advice = $"Before you change {file}, read \"Players' files\" in server/README.md.";
        try { again = Rewrite(save, saved); }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            Assert.Fail($"Such a save could not be used any more. {e.Message} {advice}");
        }

        List<string> before = Values(saved), after = Values(again);
        string lost = string.Join(", ", before.Except(after));
        Assert.True(lost == "", $"Every player would lose {lost}. {advice}");

        var fresh = after.Except(before);
        bool isNew = save == "new-player";
        string missing = string.Join(", ", isNew ? fresh.Where(value => value.EndsWith(": null")) : fresh.Union(before.Where(IsEmpty)));
        string how = isNew ? "" : ", with a value";
        Assert.True(missing == "" || !isForLong, $"Put this into {file}{how}, and it is safe from later changes: {missing}");
    }

    /// <summary>Enum values are saved by number, so new ones go to the end.</summary>
    [Theory]
    [InlineData(Greeting.Event, Greeting.Cards, Greeting.Gachas, Greeting.Movie)]
    [InlineData(eLIVE_TYPE.STANDARD, eLIVE_TYPE.ZORVI_LIVE, eLIVE_TYPE.MARATHON_EVENT)]
    [InlineData(eLIVE_OPERATION_TYPE.NORMAL_3D, eLIVE_OPERATION_TYPE.LIGHTWEIGHT_3D, eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D)]
    [InlineData(Resolution.DEFAULT, Resolution.FULLHD_1080p, Resolution.HD_720p, Resolution.SD_360p)]
    [InlineData(eNOTE_VISUAL_TYPE.VISUAL_A, eNOTE_VISUAL_TYPE.VISUAL_B, eNOTE_VISUAL_TYPE.VISUAL_C)]
    [InlineData(eNOTE_SOUND_TYPE.SOUND_A, eNOTE_SOUND_TYPE.SOUND_B)]
    [InlineData(State.IdolSelect, State.TaskSelect, State.Working, State.WorkResult, State.Completed)]
    public void A_saved_number_keeps_its_meaning(params object[] values) =>
        Assert.Equal(Enumerable.Range(0, values.Length), values.Select(Convert.ToInt32));

    /// <summary>A save after the game has read and written it.</summary>
    private static string Rewrite(string save, string saved)
    {
        if (save is "player" or "new-player")
        {
            const uint Id = 100_000_001;
            var file = new KeptFile(Path.Combine(Files.DataFolder, $"{Id}.json"));
            file.Write(Encoding.UTF8.GetBytes(saved));
            var player = new PlayerStore(Files.DataFolder, Assert.Fail).Run(players => players.Find(Id));
            if (player?.Id != Id) throw new ArgumentException($"The server does not find the player in {Id}.json.");
            JsonSerializer.Serialize(player, NoStrayNull);
            return File.ReadAllText(file.Path);
        }
        if (save == "event-run")
        {
            string cause = "It is no whole run.";
            void Hear(LogEntry entry) => cause = entry.Text;
            Log.Received += Hear;
            var run = WorkSaveFormat.Default.Read(saved);
            Log.Received -= Hear;
            return WorkSaveFormat.Default.Write(run ?? throw new ArgumentException(cause));
        }
        object record = save switch
        {
            "settings" => new KvLocalDataLiveSetting(),
            "memorial" => new KvCustomMemorialLayout(),
            _ => new KvWorkPartDataStore(),
        };
        KvJson.Decode(saved, record);
        return KvJson.Encode(record);
    }

    /// <summary>All that stands in a save, each value with the way to it. A whole number may come back as 2.0.</summary>
    private static List<string> Values(string save)
    {
        return [.. Below("", JsonNode.Parse(save))];

        static IEnumerable<string> Below(string path, JsonNode? node) => node switch
        {
            JsonObject { Count: > 0 } members => members.SelectMany(member => Below($"{path}.{member.Key}", member.Value)),
            JsonArray { Count: > 0 } list => list.SelectMany((item, i) => Below($"{path}[{i}]", item)),
            JsonValue value when value.TryGetValue(out double number) => [$"{path}: {number}"],
            _ => [$"{path}: {node?.ToJsonString() ?? "null"}"],
        };
    }

    /// <summary>A loss further in would not show.</summary>
    private static bool IsEmpty(string value) => value.Split(": ")[^1] is "null" or "[]" or "{}";
}
