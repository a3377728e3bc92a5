namespace Troupe.Client;

/// <summary>The scene that the game begins with.</summary>
public static class KvStartScene
{
    /// <summary>Reads ahead what the first picture needs, for whoever has to wait before the game can begin.</summary>
    public static void Prepare()
    {
        TypeNames.Add(typeof(KvStartScene).Assembly);
        Resources.Load<SceneObject>("Start");
        Resources.Load<SceneObject>(KvScreenDef.GetScreenPath(KvScreenDef.eSCREENPATHTYPE.TITLE));
    }

    /// <summary>Makes it; its managers then open the title screen.</summary>
    public static SceneObject Begin()
    {
        TypeNames.Add(typeof(KvStartScene).Assembly);
        OfPlayerAttribute.Remember();
        KeptForPlayerAttribute.Remember();
        var template = Resources.Load<SceneObject>("Start")
            ?? throw new FileNotFoundException("the game's files are not complete");
        return template.Copy();
    }
}
