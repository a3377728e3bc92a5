/*
 * Starts a story on CharagekiManager and gathers what it reports through callbacks. The
 * constructor sets the callbacks first and then starts, as the story may use them from then on.
 * Run and Tap advance the loop and return the rig, so a test can chain them and read Ends, Errors,
 * Sounds and Said between the steps.
 */
using System.Text;
using Kv;
using Troupe.Engine;

namespace Troupe.Tests.StoryTests;

/// <summary>Plays a script without the screen around it: taps are set by hand, and every voice takes three seconds.</summary>
internal sealed class Rig : ICharagekiInputHandler
{
    private readonly List<Backlog> backlog;
    private bool isDown, isUp;

    /// <param name="script">Lines between "|"; it begins at the top.</param>
    /// <param name="included">What "part.txt" holds.</param>
    public Rig(string script, string included = "")
    {
        // Only a bar with a blank on both sides becomes a line break.
        static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text.Replace(" | ", "\n"));
        TypeNames.Add(typeof(CharagekiManager).Assembly);
        CharagekiManager.OnCharagekiEnd(() => Ends++);
        CharagekiManager.OnCharagekiError(Errors.Add);
        CharagekiManager.AudioSetCallbackGetLength(_ => 3000);
        CharagekiManager.AudioSetCallbackPlay(sound => Sounds.Add(sound.pSoundPath));
        CharagekiManager.OnInitializeExternalData(() =>
            CharagekiManager.RegisterExternalData(ExternalData.CreateBinary("part.txt", Bytes(included))));
        var provider = new ExternalDataProvider();
        CharagekiManager.StartCharagekiTemplate(new()
        {
            ScriptData = Bytes($"label: start | {script} | exit"), ResourceBasePath = "PersistentCharageki/", DoubleTapDuration = 0.3f,
            InputHandler = this, ExternalDataProvider = provider, CommandSetFactory = new DefaultCommandSetFactory(provider),
        });
        // Kept from the start, so that Said can still be read when the story is over and the
        // manager gone.
        backlog = CharagekiManager.GetBacklog()!;
    }

    public int Ends { get; private set; }
    public List<string> Errors { get; } = [];
    public List<string> Sounds { get; } = [];

    /// <summary>All texts that were set, one after the other.</summary>
    public string Said => string.Concat(backlog.Select(entry => entry.textFormated));

    public Rig Run(double seconds)
    {
        for (int i = 0; i < Math.Round(seconds * 30); i++) Loop.Step();
        return this;
    }

    public Rig Tap()
    {
        // A tap is down for one frame and up for the next; three frames follow.
        isDown = true;
        Loop.Step();
        isDown = false;
        isUp = true;
        Loop.Step();
        isUp = false;
        return Run(0.1);
    }

    public bool GetMouseButtonDown() => isDown;

    public bool GetMouseButtonUp() => isUp;
}
