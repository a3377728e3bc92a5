/*
 * Builds the set of script commands, handing the one asset provider to those that look up the
 * drama's own sprites, templates or fonts. The others get along without it and reach the running
 * story through CharagekiManager, ScriptVM or CommonDef when they execute.
 */
namespace Kv;

/// <summary>All commands of the script language.</summary>
public sealed class DefaultCommandSetFactory(IExternalDataProvider externalDataProvider) : ICharagekiCommandSetFactory
{
    /// <summary>
    /// Each call makes new instances, so sets share no command object, only the provider. A new
    /// command class belongs to the language only once it is listed here.
    /// </summary>
    public ICharagekiCommand[] Create() =>
    [
        new CommandStart(), new CommandWait(), new CommandInput(), new CommandSkipInput(), new CommandAllOff(), new CommandAllowSkip(),
        new CommandBgColor(), new CommandFade(), new CommandLogSet(), new CommandMask(externalDataProvider), new CommandMaskOff(),
        new CommandOrder(), new CommandParent(), new CommandPosLocal(), new CommandTemplate(externalDataProvider), new CommandTemplateOff(),
        new CommandSelector(externalDataProvider), new CommandSelectorSet(), new CommandSelectorShow(),
        new CommandSoundPlay(), new CommandSoundStop(),
        new CommandSprite(externalDataProvider), new CommandSpriteEmpty(), new CommandSpriteOff(), new CommandSpriteShow(),
        new CommandTexChange(externalDataProvider),
        new CommandText(), new CommandTextClear(), new CommandTextConfig(externalDataProvider), new CommandTextOff(), new CommandTextSet(),
        new CommandVar(), new CommandVarSet(),
        new CommandColor(), new CommandJump(), new CommandMove(), new CommandPunchPosition(), new CommandPunchRotation(),
        new CommandPunchScale(), new CommandRotate(), new CommandScale(), new CommandShakePosition(), new CommandShakeRotation(),
        new CommandShakeScale(),
    ];
}
