namespace Kv;

/// <summary>Stops bgm, se, voice or all; music fades out over "fade" seconds.</summary>
public sealed class CommandSoundStop : ICharagekiCommand
{
    public string CommandName => "soundStop";

    public void Execute(string[] arguments, Program program)
    {
        string word = arguments.LastOrDefault(argument => argument is "bgm" or "se" or "voice" or "all", "all");
        float fade = new Arguments(arguments).Float("fade");
        CharagekiManager.I?.InternalAudioStop(Enum.Parse<CommonDef.eSOUNDTYPE>(word, ignoreCase: true), fade);
    }
}
