namespace Kv;

/// <summary>The fixed names of the story player, and the way to its objects.</summary>
public static class CommonDef
{
    /// <summary>Its canvases, from the back to the front.</summary>
    public enum eBASEID { BG, FIRST, SECOND, MAX }

    /// <summary>Its sorting layers: one for each canvas, and one for effects before each.</summary>
    public enum eSORTID { CANVASBG, BACK, CANVAS, MIDDLE, CANVAS2, FRONT }

    /// <summary>The channels that a story plays on.</summary>
    public enum eSOUNDTYPE { ALL, BGM, SE, VOICE }

    public const string commonBasePath = "Charageki/System/", charagekiSystemTemplate = commonBasePath + "CharagekiSystem";
    public const string spritePath = commonBasePath + "Prefab/CharagekiSprite", maskPath = commonBasePath + "Prefab/CharagekiMask";
    public const string textPath = commonBasePath + "Prefab/CharagekiText";
    public const string spriteEmptyPath = commonBasePath + "Prefab/CharagekiSpriteEmpty";
    public const string mainCameraName = "MainCamera", layerName = "Charageki", sortingTargetTemplate = "prefab";

    /// <summary>A line whose code ends so, quote and all, is spoken with the voice that its row names.</summary>
    public const string voicePlayInsertCsvColumnName = "@words\"";

    public static readonly string[] mainCanvasName = ["CanvasBG", "Canvas2D", "Canvas2DSecond"];
    public static readonly string[] baseObjectName = ["CharagekiBaseObjectBG", "CharagekiBaseObject", "CharagekiBaseObjectSecond"];

    public static readonly string[] sortingLayerName =
        ["Charageki_canvasBG", "Charageki_back", "Charageki_canvas", "Charageki_middle", "Charageki_canvas2", "Charageki_front"];

    public static string GetCanvasName(eBASEID eId) => eId < eBASEID.MAX ? mainCanvasName[(int)eId] : "";

    public static string GetBaseObjectName(eBASEID eId) => eId < eBASEID.MAX ? baseObjectName[(int)eId] : "";

    public static string GetSortingLayerName(eSORTID eId) => sortingLayerName[(int)eId];

    /// <summary>The first object of this name in the story that plays, depth first, hidden ones too.</summary>
    public static SceneObject? ObjectFind(string pObjectName) =>
        CharagekiManager.I?.rootObject is { } root ? _FindRecursive(pObjectName, root) : null;

    public static SceneObject? _FindRecursive(string pName, SceneObject pTrans)
    {
        if (pTrans.Name == pName) return pTrans;
        for (int i = 0; i < pTrans.Children.Count; i++)
            if (_FindRecursive(pName, pTrans.Children[i]) is { } found) return found;
        return null;
    }

    /// <summary>Draws particles, with all that hangs below them, in a sorting layer of their own.</summary>
    public static void SetSortingLayerForParticleSystem(Particles pParticle, string pSortingLayerName) =>
        pParticle.Object.GetOrAdd<Canvas>().SortingLayer = pSortingLayerName;
}
