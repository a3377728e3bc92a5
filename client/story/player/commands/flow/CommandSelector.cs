/*
 * Makes the answers and hangs them, hidden, under the SECOND base object; selectorSet can then
 * label them and selectorShow reveals them.
 */
namespace Kv;

/// <summary>Prepares hidden answers: the drama's own template, or else "num" of the game's buttons.</summary>
public sealed class CommandSelector(IExternalDataProvider externalDataProvider) : ICharagekiCommand
{
    public const string c_SELECTORCUSTOMNAME = "SelectorCustom";

    public string CommandName => "selector";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        int count = line.Int("num");
        string path = line.Name("prefab");
        bool isAbsolute = line.Flag("absolute");
        CommandCommon.LockFrame();
        if (CommandCommon.BaseObject(CommonDef.eBASEID.SECOND) is not { } parent) return;

        // A shipped template wins over the drama's own. Without "prefab" the path is empty, which
        // BuiltIn turns down, so the provider is asked; if it has none either, "num" decides how
        // many default buttons are made.
        var template = CommandCommon.BuiltIn<SceneObject>(path, isAbsolute) ?? externalDataProvider.ProvideTemplate(path);
        CharagekiSelectorBase? selector = template is null ? CharagekiSelectorDefault.Create(count) : Instantiate(template);
        if (selector is null) return;
        selector.InternalSetVisibility(false);
        // A custom selector gets the fixed name, while the default one keeps the name it was
        // created with.
        CommandCommon.Adopt(selector.Object, parent, template is null ? selector.Object.Name : c_SELECTORCUSTOMNAME);
        selector.Object.Scale = Vector3.One;
        selector.Object.LocalPosition = Vector3.Zero;
    }

    private static CharagekiSelector Instantiate(SceneObject template) => EngineObject.Copy(
        template.Get<CharagekiSelector>() ?? throw new FormatException($"{template.Name} is no selector."));
}
