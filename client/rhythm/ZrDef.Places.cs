namespace Troupe.Client;

/// <content>Places on the screen, from its lower left corner, and on the canvas, from its middle.</content>
public static partial class ZrDef
{
    public static Vector2 GetGameScreenRes() => Screen.Size;

    public static Vector3 GetScreenResInCanvasSpace(Canvas pCanvas) => new(pCanvas.Object.Size, 0);

    /// <summary>Divides a part of the width, in its middle, into cells and gives the first one's left edge or middle.</summary>
    public static void GetLanePosLeft_and_Distance(float fWidth, float fShare, int sLaneCount, bool bCentered, out float fLeft,
        out float fDistance)
    {
        fDistance = fWidth * fShare / sLaneCount;
        fLeft = (fWidth - fWidth * fShare) * 0.5f - fWidth * 0.5f;
        if (bCentered) fLeft += fDistance * 0.5f;
    }

    public static Vector3 GetPos_Canvas2ScreenSpace(Vector3 vPos, Canvas pCanvas)
    {
        var size = pCanvas.Object.Size;
        return new Vector3(GetGameScreenRes() * ((new Vector2(vPos.X, vPos.Y) + size * 0.5f) / size), 0);
    }

    public static Vector3 GetPos_Screen2CanvasSpace(Vector3 vPos, Canvas pCanvas)
    {
        var size = pCanvas.Object.Size;
        return new Vector3(new Vector2(vPos.X, vPos.Y) / GetGameScreenRes() * size - size * 0.5f, 0);
    }

    public static void GoSetActive(SceneObject? pObject, bool bActive)
    {
        if (pObject != null && pObject.Active != bActive) pObject.Active = bActive;
    }
}
