namespace Troupe.Client;

/// <summary>The screen of a run of work.</summary>
public class KvScreenWorkGroup : Component
{
    public static KvWorkPartInputParam LoadInputParamByLocal() => new();

    public static List<KvWorkPartIdolModel> LoadIdolModelsByLocal() => [];
}
