namespace Kv;

/// <summary>What several commands do alike.</summary>
public static class CommandCommon
{
    public enum TargetType { Image, Text, TextOutline, Camera }

    public const string c_WHITE = "ffffffff";

    /// <summary>Gives a colour of eight hexadecimal digits to the object's component of that kind; a shorter one is ignored.</summary>
    public static void SetColorAfterAll(SceneObject targetObject, string color, TargetType type)
    {
        if (color.Length < 8) return;
        var value = ReadColor(color);
        switch (type)
        {
            case TargetType.Image: targetObject.Get<Image>()?.Color = value; break;
            case TargetType.Text: targetObject.Get<Text>()?.Color = value; break;
            case TargetType.TextOutline: targetObject.Get<Text>()?.OutlineColor = value; break;
            case TargetType.Camera: targetObject.Get<Camera>()?.Background = value; break;
        }
    }

    internal static Color ReadColor(string color)
    {
        byte[] parts = Convert.FromHexString(color.AsSpan(0, 8));
        return new Color(parts[0] / 255f, parts[1] / 255f, parts[2] / 255f, parts[3] / 255f);
    }

    /// <summary>Making or removing an object is the last step of its frame.</summary>
    internal static void LockFrame() => CharagekiManager.I?.SetLockState(true);

    internal static SceneObject? BaseObject(CommonDef.eBASEID eId) => CommonDef.ObjectFind(CommonDef.GetBaseObjectName(eId));

    /// <summary>What the game ships with under a script's name for it; null without a word, since the drama may bring it.</summary>
    internal static T? BuiltIn<T>(string file, bool isAbsolute = false) where T : class
    {
        string path = isAbsolute ? file : CharagekiManager.GetResourceBasePath() + file;
        bool staysInside = file.Length > 0 && !file.Contains("..") && !Path.IsPathRooted(file);
        return staysInside && Resources.Exists(path) ? Resources.Load<T>(path) : null;
    }

    internal static Sprite? FindSprite(string file, IExternalDataProvider provider) =>
        BuiltIn<Sprite>(file) ?? provider.ProvideSprite(file);

    /// <summary>A copy of one of the story's own templates, placed as the line says; null when its parent is not there.</summary>
    internal static SceneObject? CreatePicture(string templatePath, Arguments line, string parentName, string name)
    {
        var position = new Vector3(line.Float("x"), line.Float("y"), 0);
        var size = new Vector2(line.Float("w"), line.Float("h"));
        var scale = new Vector3(line.Float("sx", 1), line.Float("sy", 1), 1);
        var angles = new Vector3(0, line.Float("flip") * 180, line.Float("rz"));
        LockFrame();
        var parent = parentName.Length == 0 ? BaseObject(CommonDef.eBASEID.FIRST) : CommonDef.ObjectFind(parentName);
        if (parent is null || Resources.Load<SceneObject>(templatePath)?.Copy() is not { } made) return null;
        Adopt(made, parent, name);
        made.Angles = angles;
        made.Scale = scale;
        made.Size = size;
        made.LocalPosition = position;
        return made;
    }

    internal static void Adopt(SceneObject made, SceneObject? parent, string name)
    {
        made.SetParent(parent);
        made.Name = name;
        made.Layer = Layer.Of(CommonDef.layerName);
    }

    /// <summary>The story's frame is spared: without it nothing could end the story.</summary>
    internal static void Remove(string name)
    {
        LockFrame();
        if (CommonDef.ObjectFind(name) is { } target && target != CharagekiManager.I!.rootObject
            && !CommonDef.mainCanvasName.Contains(name) && name != CommonDef.mainCameraName) EngineObject.Destroy(target);
    }
}
