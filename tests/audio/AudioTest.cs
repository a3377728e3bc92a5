/*
 * Prepares the started game for tests of sound and gives them sheets made on the spot. A sheet is
 * either written straight into the shipped folder or listed in a fake download service, which
 * copies it to disk when the game asks for it. Derived tests then advance the game by seconds and
 * look at the channels of KvAudioManager.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.AudioTests;

/// <summary>The started game with small sheets of silence, shipped or to be fetched.</summary>
public abstract class AudioTest : UiTests.StartedGameTest
{
    protected AudioTest()
    {
        // KvServiceLocator.I exists only once the base constructor has started the game, so the
        // service is exchanged here and not earlier.
        KvServiceLocator.I!.pAssetDownloadService = Downloads;
        Step(2);
    }

    protected FetchableFiles Downloads { get; } = new();

    protected static KvAudioManager Channels => KvAudioManager.I!;

    protected static KvAudioSource Music => Channels.sourceBGM!;

    protected static void Ship(string file, double seconds, params string[] cues) =>
        Files.Write($"{Files.ShippedFolder}/Audio/{file}", MakeSheet(seconds, cues));

    /// <summary>
    /// This lists the sheet but writes nothing; the game finds no file until it has requested the
    /// asset.
    /// </summary>
    protected void Publish(string key, double seconds, params string[] cues) =>
        Downloads.Listed[$"Audio/{key}.acb"] = MakeSheet(seconds, cues);

    /// <summary>
    /// Thirty frames make a second, and a part of a frame counts as a whole one: 0.25 seconds are 8
    /// frames.
    /// </summary>
    protected static void StepSeconds(double seconds) => Step((int)Math.Ceiling(seconds * 30));

    /// <summary>
    /// Cues are numbered from 100 in the order given, so the second has id 101. They share one
    /// length.
    /// </summary>
    private static byte[] MakeSheet(double seconds, string[] cues) => CueSheetWriter.Write(
        [.. cues.Select((cue, i) => new CueSource(cue, 100 + i, new float[(int)(48_000 * seconds)]) { BitRate = 16_000 })], false).Sheet;

    /// <summary>Files that arrive with the next frame.</summary>
    protected sealed class FetchableFiles : KvAssetDownloadService
    {
        public Dictionary<string, byte[]> Listed { get; } = [];

        public bool IsAssetExists(string pFilePath) => Listed.ContainsKey(pFilePath);

        public bool IsAssetAlreadyDownloaded<T>(string pFilePath) where T : KvAssetMetaDataBase => File.Exists(PathOf(pFilePath));

        public long FindAssetFileSize<T>(string pFilePath) where T : KvAssetMetaDataBase => Listed[pFilePath].Length;

        /// <summary>
        /// The work is posted, so the callback cannot run inside the request. It comes after the
        /// last file is written. A path that is not listed by then throws, and no callback follows.
        /// </summary>
        public void ReqAssets<T>(string[] pFilePaths, Action<string[]>? pCallback) where T : KvAssetMetaDataBase => Background.Post(() =>
        {
            foreach (string path in pFilePaths) Files.Write(PathOf(path), Listed[path]);
            pCallback?.Invoke(Array.ConvertAll(pFilePaths, PathOf));
        });

        /// <summary>
        /// The paths stay without a hash, so they remain valid keys of Listed.
        /// </summary>
        public List<string> GenerateFilePathsWithHash<T>(List<string> pFilePaths) where T : KvAssetMetaDataBase => pFilePaths;

        public List<string> GenerateFileFullPaths<T>(List<string> pFilePaths) where T : KvAssetMetaDataBase =>
            pFilePaths.ConvertAll(PathOf);

        private static string PathOf(string path) => KvDef.AssetsCstFilePath + path;

        public float GetProgress() => 1;

        public int GetDownloadedNum() => 0;

        public int GetAllAssetNumToDownload() => 0;
    }
}
