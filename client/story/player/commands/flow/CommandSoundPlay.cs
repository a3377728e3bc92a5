/*
 * Turns the line into a channel, a path and options for the manager, and for a voice also
 * registers how long it plays.
 */
namespace Kv;

/// <summary>Plays "bgm", "se" or "voice". A voice together with a typed line holds the story.</summary>
public sealed class CommandSoundPlay : ICharagekiCommand
{
    public string CommandName => "soundPlay";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        // The last of these keys decides: "bgm=a se=b" plays b as se.
        string? key = line.LastKey("bgm", "se", "voice");
        var channel = key is null ? CommonDef.eSOUNDTYPE.ALL : Enum.Parse<CommonDef.eSOUNDTYPE>(key, ignoreCase: true);
        string path = line.Name(key ?? "se");
        bool isLoop = line.Flag("loop");
        bool isFromCsv = line.Flag("useCsv");
        float fade = line.Float("fade");
        if (CharagekiManager.I is not { } story) return;
        story.InternalAudioPlay(path, channel, isLoop, isFromCsv, fade);
        // The length is divided by 1000, so 2500 is registered as 2.5.
        if (channel == CommonDef.eSOUNDTYPE.VOICE) story.RegisterTimeOfPlayVoice(story.GetAudioLength(path, isFromCsv) / 1000f);
    }
}
