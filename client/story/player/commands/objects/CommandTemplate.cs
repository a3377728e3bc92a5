namespace Kv;

/// <summary>Copies a template below the story's root. It keeps its own placement unless the line gives any.</summary>
public sealed class CommandTemplate(IExternalDataProvider externalDataProvider) : ICharagekiCommand
{
    public string CommandName => "prefab";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        var position = line.Vector();
        var angles = new Vector3(line.Float("rx"), line.Float("ry"), line.Float("rz"));
        var scale = new Vector3(line.Float("sx", 1), line.Float("sy", 1), line.Float("sz"));
        string file = line.Name("file");
        CommandCommon.LockFrame();
        if ((CommandCommon.BuiltIn<SceneObject>(file) ?? externalDataProvider.ProvideTemplate(file)) is not { } template) return;

        var made = template.Copy();
        CommandCommon.Adopt(made, CharagekiManager.I?.rootObject, line.NameOrTarget);
        made.Active = true;
        if (line.LastKey("x", "y", "z", "rx", "ry", "rz", "sx", "sy", "sz") is null) return;

        // Nothing here has depth, and what is flattened altogether could not be touched.
        made.Angles = angles;
        made.Scale = scale.Z == 0 ? scale with { Z = 1 } : scale;
        made.LocalPosition = position;
        string layer = line.Name("sortingLayer", CommonDef.GetSortingLayerName(CommonDef.eSORTID.MIDDLE));
        bool isSorted = line.Name("sortingTargetType", CommonDef.sortingTargetTemplate) == CommonDef.sortingTargetTemplate;
        if (isSorted && made.Get<Particles>() is { } particles) CommonDef.SetSortingLayerForParticleSystem(particles, layer);
    }
}
