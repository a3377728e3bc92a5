using System.Globalization;

namespace Troupe.Client;

/// <summary>The shared definitions of the live shows. Lengths are units of the 3D stage.</summary>
public static partial class ZlDef
{
    /// <summary>The quality of a 3D show, and its frames a second.</summary>
    public enum eSPEC_MODE { FULL_60, FULL_30, LOW_60, LOW_30 }

    /// <summary>What an idol, or the whole show, does.</summary>
    public enum PerformanceState { Empty, Dance, Intro, Outro, Performance, Kizuna, Max }

    public enum eSTAGETYPE { STANDARD, LIGHT, UV_ANIM, BACKSCREEN, ORDER_LIGHT, CYALUME, MAX }

    public enum eEFFECT2D_TYPE { INTRO, PERFORMANCE }

    /// <summary>How the delays of the idols' dances are handed out.</summary>
    public enum eANIMOFFSET_TYPE { FIXED, SHUFFLE, SHUFFLE_BUT_KEEPCENTER }

    public const string s_RENDERTARGET_LAYERNAME = "RenderTarget", s_RENDERFILTER_LAYERNAME = "RenderFilter";
    public const string s_CAMERABONENAME = "BoneCamera";
    public const string s_FRUSTUMBOARD_PATH = "Prefab/FrustumBoard";

    public const string s_SHADERPARAM_COLOR = "_GlobalColor", s_SHADERPARAM_MASKBRIGHT = "_MaskBright", s_SHADERPARAM_MAINTEX = "_MainTex",
        s_SHADERPARAM_UVOFFSET_X = "_UV_OffsetX", s_SHADERPARAM_UVOFFSET_Y = "_UV_OffsetY";

    /// <summary>How the names of a stage's shaders begin, by the kind of part.</summary>
    public const string s_SHADERTYPE_STAGE_BASE = "TOVRA/Stage/", s_SHADERTYPE_STAGE_LIGHT = "TOVRA/Effect_Light/",
        s_SHADERTYPE_STAGE_UVANIM = "TOVRA/UV Anim/";

    public const string s_SHADERNAME_BACKSCREEN = s_SHADERTYPE_STAGE_BASE + "Zeth Tovra Backscreen",
        s_SHADERNAME_EFFECT_ADDITIVE = s_SHADERTYPE_STAGE_LIGHT + "Zeth Tovra Additive",
        s_SHADERNAME_EFFECT_ALPHABLEND = s_SHADERTYPE_STAGE_LIGHT + "Zeth Tovra AlphaBlend",
        s_SHADERNAME_FALLINGPARTICLE_ADDITIVE = s_SHADERNAME_EFFECT_ADDITIVE + " +Z",
        s_SHADERNAME_FALLINGPARTICLE_ALPHABLEND = s_SHADERNAME_EFFECT_ALPHABLEND + " +Z";

    public const float s_CAMERAPERS = 12.6f, s_CAMERA_ORTHO_SIZE = 10, s_FRUSTUMBOARD_DIST = 142.5f;
    public const float s_FLOORCIRCLE_INITSIZE = 4.5f, s_MODELSHADOW_QUADSCALE = 1, s_BACKSCREEN_FILTER_TILING_MULTIPLIER = 10f / 19;
    public const float s_fKIZUNA_CAMERAPERS = 60, s_fKIZUNA_POSZ_A = 0, s_fKIZUNA_POSZ_B = 0.001f;

    /// <summary>How far above the floor these lie.</summary>
    public const float c_fMODELSHADOW_LIFT = 0.04f, c_fFLOORCIRCLE_LIFT = 0.015f, c_fFLOORCIRCLINGFX_LIFT = 0.03f;

    /// <summary>What a cut hides waits this far above the stage.</summary>
    public const int s_PERFORMANCE_HEIGHT = 1000;
    public const int s_OUTRO_RANKMAX = 5, s_FACIALANIMLAYER = 3;

    public static readonly Vector2 s_CAMERA_PERS_NEARFAR = new(0.15f, 150), s_CAMERA_ORTHO_NEARFAR = new(0.3f, 50),
        s_BACKSCREEN_CAMERADIST_MINMAX = new(5, 15), s_BACKSCREEN_MASKBRIGHT_MINMAX = new(0.6f, 0.8f);

    public static readonly Vector3 s_CAMERA_RT_POS = new(100, 0, -10), s_PERFORMANCE_POS = new(0, s_PERFORMANCE_HEIGHT, 0),
        s_vKIZUNA_CAMERAPOS = new(0, 0, -5.5f), s_vKIZUNA_SPRITEPOS_INIT = Vector3.Zero, s_vKIZUNA_SPRITESCALE_INIT = new(6.4f, 6.4f, 1),
        s_vHACKMESHBOUND_SCALE = new(2, 4, 2);

    /// <summary>Set at the start of each live; what lies on the floor lies a little above it.</summary>
    public static float s_FLOOR_YHEIGHT { get; set; }

    public static float s_MODELSHADOW_YHEIGHT => s_FLOOR_YHEIGHT + c_fMODELSHADOW_LIFT;

    public static float s_FLOORCIRCLE_YHEIGHT => s_FLOOR_YHEIGHT + c_fFLOORCIRCLE_LIFT;

    public static float s_FLOORCIRCLINGFX_YHEIGHT => s_FLOOR_YHEIGHT + c_fFLOORCIRCLINGFX_LIFT;

    /// <summary>To whole frames; halves go to the even one.</summary>
    public static float DigitalizeTimeByFps(float fTime, float fFps) => MathF.Round(fTime * fFps) / fFps;

    public static float FrameToTime(float fFrame, float fFps) => fFrame / fFps;

    public static int GetCenterCharaId(int sCount) => sCount / 2;

    /// <summary>The slot that a command means on a stage that may be mirrored.</summary>
    public static int GetCorrectCharaIdForCommand(int sSlot) =>
        ZethLiveManager.IsCharaPosFlipped() ? ZethLiveManager.I!.InternalGetModelControllers().Count - 1 - sSlot : sSlot;

    public static string[] SeparateString(string pText, string pSeparator) =>
        pText.Split(pSeparator, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>A last line break begins no further line.</summary>
    public static List<string> ReadLinesFromBytes(byte[] pBytes)
    {
        using var reader = new StreamReader(new MemoryStream(pBytes));
        var lines = new List<string>();
        while (reader.ReadLine() is { } line) lines.Add(line);
        return lines;
    }

    /// <summary>A value a line, each ended by a line feed.</summary>
    public static void WriteLines(string pPath, IEnumerable<object> pValues) =>
        Files.Write(pPath, string.Concat(pValues.Select(value => string.Create(CultureInfo.InvariantCulture, $"{value}\n"))));

    /// <summary>From red, green, blue and alpha as two digits each, with or without "#"; white for any other text.</summary>
    public static Color HexStringToColor(string pText) => TryHexStringToColor(pText, out var color) ? color : Color.White;

    public static bool TryHexStringToColor(ReadOnlySpan<char> pText, out Color pColor)
    {
        Span<char> plain = stackalloc char["#rrggbbaa".Length];
        int length = 1;
        plain[0] = '#';
        foreach (char digit in pText)
            if (digit != '#' && length < plain.Length) plain[length++] = digit;
        return Color.TryParse(plain, out pColor) && length == plain.Length;
    }

    /// <summary>A shuffled copy. Partners for the swaps are never drawn from the last place.</summary>
    public static List<T> ShuffleList<T>(IEnumerable<T> pList)
    {
        List<T> all = [.. pList];
        for (int i = 0; i < all.Count; i++)
        {
            int other = Loop.Random.Next(all.Count - 1);
            (all[i], all[other]) = (all[other], all[i]);
        }
        return all;
    }

    /// <summary>The object itself, or the first of this name below it.</summary>
    public static SceneObject? GameObjectFind(SceneObject? pParent, string pName) =>
        pParent?.Name == pName ? pParent : pParent?.FindBelow(pName);

    public static void GameObjectSetLayer(SceneObject? pObject, string pLayerName, bool bRecursive)
    {
        if (pObject == null) return;
        pObject.Layer = Layer.Of(pLayerName);
        if (bRecursive)
            foreach (var child in pObject.Children) GameObjectSetLayer(child, pLayerName, true);
    }

    /// <summary>Also those that are hidden.</summary>
    public static List<MeshView> ListUpRendererInsideGameObject(SceneObject? pParent) => pParent?.GetAllBelow<MeshView>(true) ?? [];

    public static List<ZlClothManager> CollectClothManagerInsideGameObject(SceneObject pParent) =>
        pParent.GetAllBelow<ZlClothManager>(true);

    /// <summary>Gives those with bones the box around all of them, grown by a factor, in the place of one that follows each bone.</summary>
    public static void HackMeshBounds(List<MeshView> pRenderers, Vector3 vScale)
    {
        var all = pRenderers.Aggregate(Extent.Nothing, (box, renderer) => box.Join(renderer.WorldBounds));
        foreach (var renderer in pRenderers.Where(renderer => renderer.Bones.Count > 0))
            renderer.Bounds = Extent.Around(all.Center, all.Size * vScale).Moved(Geometry.Invert(renderer.Object.WorldMatrix));
    }

    /// <summary>Makes a clip the only one of a player.</summary>
    public static void MergeModelAndClip(ClipPlayer? pPlayer, Clip? pClip)
    {
        if (pPlayer == null || pClip == null) return;
        foreach (var old in pPlayer.Clips.ToArray()) pPlayer.RemoveClip(old.Name);
        pPlayer.AddClip(pClip);
        if (pPlayer.PlaysAutomatically) pPlayer.Play();
    }

    public static string CommandErrorMessage(string pMessage, float fTriggerTime) =>
        string.Create(CultureInfo.InvariantCulture, $"second : {fTriggerTime}\n{pMessage}");
}
