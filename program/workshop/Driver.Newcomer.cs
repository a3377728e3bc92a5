using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.World;

namespace Troupe;

/// <content>
/// Nearly every test begins with a player who is new, and her way from signing up to home is half of its work. So one signs up for all
/// tests of a process, and each gets a copy of what her device and the server's folder held then.
/// </content>
internal sealed partial class Driver
{
    private static Newcomer? newcomer;

    /// <summary>Games that start at home begin with a device that has signed up and downloaded before.</summary>
    public bool SignsUpOnce { get; init; }

    private bool HasSignedUp => SignsUpOnce && !hasTutorial;

    /// <summary>Her player is made by the server's own rules, at the present moment: the device has never logged in.</summary>
    private void Enroll(Newcomer who) => server!.Staff.Get<PlayerStore>().Run(players =>
    {
        long now = new DateTimeOffset(Time.Utc).ToUnixTimeSeconds();
        var player = server.Staff.Get<Welcome>().Prepare(players.Add(now), now);
        (player.SecretHash, player.SignedUpOn) = (who.SecretHash, who.Device);
        return player;
    });

    private sealed record Newcomer(string Folder, string SecretHash, string Device)
    {
        /// <summary>What is downloaded on the way to home, whoever plays. The rest a player's own game leaves there.</summary>
        private static readonly string[] Downloads = ["game/Master", "game/AssetBundles", "game/Assets/_Versions"];

        public static Newcomer SignUp()
        {
            string kept = Directory.CreateTempSubdirectory("troupe-newcomer-").FullName;
            AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(kept, true);
            using var game = new Driver();
            Newcomer? who = null;
            game.SignUp(Who.New, Calendar.Ordinary, server =>
            {
                Copy(game.folder!, kept);
                Directory.Delete(Path.Combine(kept, "server", "players"), true);
                who = new(kept, server.Player.SecretHash, server.Player.SignedUpOn);
            });
            foreach (string folder in Downloads) Copy(Path.Combine(game.folder!, folder), Path.Combine(kept, folder));
            return who!;
        }

        public void CopyTo(string folder) => Copy(Folder, folder);

        private static void Copy(string from, string to)
        {
            Directory.CreateDirectory(to);
            foreach (string file in Directory.EnumerateFiles(from))
                if (Path.GetFileName(file) != Server.Server.LockFile) File.Copy(file, Path.Combine(to, Path.GetFileName(file)), true);
            foreach (string folder in Directory.EnumerateDirectories(from)) Copy(folder, Path.Combine(to, Path.GetFileName(folder)));
        }
    }
}
