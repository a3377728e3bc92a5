using System.Text.Encodings.Web;
using System.Text.Json;
using Troupe.Engine;

namespace Troupe.Server;

/// <summary>
/// The players, one JSON file each, with a copy to fall back on. Calls run one after another on fresh copies: when a call succeeds,
/// every player it changed is written whole before it is answered; when it fails, nothing of it remains.
/// </summary>
internal sealed class PlayerStore
{
    private const uint FirstId = 100_000_001;

    private static readonly JsonSerializerOptions Format = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private readonly string folder;
    private readonly Action<string> log;
    private readonly Lock gate = new();
    private readonly Dictionary<uint, byte[]> files = [];

    public PlayerStore(string folder, Action<string> log)
    {
        this.folder = folder;
        this.log = log;
        Directory.CreateDirectory(folder);
        Files.DeleteUnfinished(folder);
    }

    public T Run<T>(Func<Players, T> work)
    {
        lock (gate)
        {
            var players = new Players(this);
            var result = work(players);
            foreach (var player in players.Open) Save(player);
            return result;
        }
    }

    private KeptFile FileOf(uint id) => new(Path.Combine(folder, $"{id}.json"));

    private Player? Load(uint id)
    {
        if (!files.TryGetValue(id, out byte[]? bytes))
        {
            if ((bytes = FileOf(id).Read(IsPlayer, log, out _)) is null) return null;
            files[id] = bytes;
        }
        return JsonSerializer.Deserialize<Player>(bytes, Format);

        bool IsPlayer(byte[] file)
        {
            try { return JsonSerializer.Deserialize<Player>(file, Format)?.Id == id; }
            catch (JsonException) { return false; }
        }
    }

    private void Save(Player player)
    {
        byte[] bytes = JsonSerializer.SerializeToUtf8Bytes(player, Format);
        if (files.TryGetValue(player.Id, out byte[]? old) && bytes.AsSpan().SequenceEqual(old)) return;
        FileOf(player.Id).Write(bytes);
        files[player.Id] = bytes;
    }

    private uint FreeId()
    {
        uint id = FirstId;
        while (files.ContainsKey(id) || FileOf(id).HasExisted) id++;
        return id;
    }

    /// <summary>The players as one call sees and changes them.</summary>
    internal sealed class Players(PlayerStore store)
    {
        private readonly Dictionary<uint, Player?> open = [];

        internal IEnumerable<Player> Open => open.Values.OfType<Player>();

        /// <summary>Null when there is no such player.</summary>
        public Player? Find(uint id)
        {
            if (!open.TryGetValue(id, out var player)) open[id] = player = store.Load(id);
            return player;
        }

        /// <summary>The newest player; null before there is one.</summary>
        public Player? FindLatest() => Find(store.FreeId() - 1);

        public Player Add(long now, uint? id = null)
        {
            var player = new Player { Id = id ?? store.FreeId(), CreatedAt = now };
            open[player.Id] = player;
            return player;
        }
    }
}
