namespace Troupe.Client;

/// <summary>The second at which a tool for writing scripts stands. The game does not read it.</summary>
public static class ZlTimelineEditorParam
{
    private static float s_fEditorTime;

    public static float GetTime() => s_fEditorTime;

    public static void SetTime(float fTime) => s_fEditorTime = fTime;
}
