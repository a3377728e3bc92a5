namespace Troupe.Client;

/// <summary>The shared definitions of the drawn show.</summary>
public static class ZtDef
{
    public const string s_fRESPATH_TEMPLATE_STAGE = "Prefab/ZtPrefabStage", s_fRESPATH_TEMPLATE_CYALUME = "Prefab/ZtPrefabCyalume",
        s_fRESPATH_TEMPLATE_CHARA = "Prefab/ZtPrefabChara";

    public enum ePERFORMSTATE { EMPTY, DANCE, PERFORMANCE, OUTRO, KIZUNA }

    /// <summary>A copy of a template below a parent, with a new component on it.</summary>
    public static T CreateComponent<T>(string pResourcePath, SceneObject pParent) where T : Component =>
        Resources.Load<SceneObject>(pResourcePath)!.Copy(pParent).Add<T>();

    /// <summary>The scale that gives a quad of one unit the shape of a picture, and this height or width.</summary>
    public static Vector3 GetScaleByTexSize(Texture? pTex, float fSizeToMatch, bool bSizeIsY)
    {
        float aspect = pTex == null ? 1 : (float)pTex.Width / pTex.Height;
        return bSizeIsY ? new(fSizeToMatch * aspect, fSizeToMatch, 1) : new(fSizeToMatch, fSizeToMatch / aspect, 1);
    }
}
