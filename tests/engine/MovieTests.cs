/*
 * Tests MoviePlayer with small movies made on the spot. Draw encodes the picture's number in its
 * red value, Make joins the pictures at ten a second, Open writes them to a file and loads it, and
 * Shown reads the number back from the texture. The constructor counts the Ready and Finished
 * events for the tests to compare.
 */
using SkiaSharp;
using Troupe.Engine;

namespace Troupe.Tests.EngineTests;

public sealed class MovieTests : GameTest
{
    private readonly MoviePlayer player;
    private readonly Image picture;
    private int ready, finished;

    public MovieTests()
    {
        picture = new SceneObject("picture").Add<Image>();
        player = new SceneObject("movie").Add<MoviePlayer>();
        player.Picture = picture;
        player.Ready += () => ready++;
        player.Finished += () => finished++;
    }

    /// <summary>Ten pictures a second, each brighter than the one before.</summary>
    private static byte[] Make(int count, bool withSound) => MovieWriter.Write([.. Enumerable.Range(1, count).Select(Draw)], 10,
        withSound ? new CueSource("sound", 1, new float[48_000 * 9]) : null);

    /// <summary>
    /// The red value is number * 20, so numbers up to 12 fit into a byte.
    /// </summary>
    private static byte[] Draw(int number)
    {
        using var bitmap = new SKBitmap(24, 16);
        bitmap.Erase(new SKColor((byte)(number * 20), 0, 0));
        // The lowest row tells whether the picture stands upright.
        for (int x = 0; x < 24; x++) for (int y = 8; y < 16; y++) bitmap.SetPixel(x, y, SKColors.White);
        return bitmap.Encode(SKEncodedImageFormat.Jpeg, 95).ToArray();
    }

    /// <summary>
    /// The two steps take no time: they let the file load and the first picture appear while the
    /// movie stays at its beginning.
    /// </summary>
    private void Open(byte[] movie)
    {
        string path = Path.Combine(Files.DataFolder, "film");
        Files.Write(path, movie);
        player.Open(path);
        Step(2, 0);
    }

    /// <summary>Which picture is shown.</summary>
    private int Shown
    {
        get
        {
            // The rows start with the lowest one. The second byte from the end is the red of a
            // pixel in the highest row, and rounding evens out what JPEG changes: 59 / 20 still
            // gives 3.
            byte[] rows = picture.Sprite!.Texture.ReadRows();
            Assert.True(rows[0] > 200, "the lowest row is white");
            return (int)Math.Round(rows[^2] / 20.0);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Pictures_keep_their_time_pause_and_end(bool withSound)
    {
        Open(Make(5, withSound));
        Assert.Equal((1, 0.5, false, 1), (ready, player.Length, player.IsPlaying, Shown));
        player.Play();
        var seen = new List<int>();
        for (int i = 0; i < 4; i++)
        {
            Step(1, 0.05);
            seen.Add(Shown);
        }
        // A picture lasts 0.1 seconds, so the times 0.05, 0.10, 0.15 and 0.20 show 1, 2, 2 and 3.
        Assert.Equal([1, 2, 2, 3], seen);
        player.Pause();
        Step(5, 0.1);
        Assert.Equal((3, true), (Shown, player.IsPaused));
        player.Play();
        // A slow frame leaves a picture out.
        Step(1, 0.21);
        Step(1, 0);
        Assert.Equal((5, 0), (Shown, finished));
        Step(2, 0.1);
        Assert.Equal((5, 1, false, false), (Shown, finished, player.IsPlaying, player.IsPaused));
        // Play after the end starts again from the first picture.
        player.Play();
        Step(1, 0.05);
        Assert.Equal((1, true), (Shown, player.IsPlaying));
        player.Close();
        Assert.True(picture.Sprite == null);
    }

    [Fact]
    public void A_loop_goes_round()
    {
        player.Loop = true;
        Open(Make(3, true));
        player.Play();
        var seen = new List<int>();
        for (int i = 0; i < 7; i++)
        {
            Step(1, 0.1);
            seen.Add(Shown);
        }
        // After 0.3 seconds the first picture returns in the same step, with no gap, and Finished
        // is not raised.
        Assert.Equal([2, 3, 1, 2, 3, 1, 2], seen);
        Assert.Equal(0, finished);
    }

    [Fact]
    public void What_is_no_movie_is_named_and_ends()
    {
        byte[] whole = Make(2, true);
        byte[] Flip(int at) { byte[] copy = (byte[])whole.Clone(); copy[at] ^= 64; return copy; }
        // An empty file, two that are cut short and three with one bit changed. Each must end
        // through Finished without Ready, with one log entry that names the file, so that whoever
        // waits for the end goes on.
        foreach (byte[] bad in new[] { [], whole[..^9], whole[..20], Flip(3), Flip(30), Flip(60) })
        {
            finished = 0;
            ready = 0;
            Logged.Clear();
            Open(bad);
            Assert.Equal((1, 0), (finished, ready));
            Assert.Contains("film", Assert.Single(Logged).Text);
        }
        // Play without a loaded movie must not throw.
        player.Play();
        Step();
    }
}
