namespace Kv;

/// <summary>The shared definitions of the story player.</summary>
public static partial class CommonDef
{
    /// <summary>Its canvases, from the back to the front.</summary>
    public enum eBASEID { BG, FIRST, SECOND, MAX }

    /// <summary>The channels that a story plays on.</summary>
    public enum eSOUNDTYPE { ALL, BGM, SE, VOICE }

    public static string GetCanvasName(eBASEID eId) => eId switch
    {
        eBASEID.BG => "CanvasBG",
        eBASEID.FIRST => "Canvas2D",
        eBASEID.SECOND => "Canvas2DSecond",
        _ => "",
    };
}
