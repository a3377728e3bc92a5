namespace Troupe.Client;

/// <summary>Draws a prepared layout at a size of its own and saves the picture.</summary>
public class KvFixedResolutionScreenShot : Component
{
    [Set] public Camera ssCamera;

    /// <summary>Holds the layout.</summary>
    [Set] public Canvas ssCanvas;

    private RenderTexture? renderTex;
    private SceneObject? targetObj;

    /// <summary>Takes a layout; an earlier one goes.</summary>
    public void Init(int width, int height, SceneObject targetObject)
    {
        DestroyNow(targetObj);
        LetGo();
        targetObj = targetObject.Copy(ssCanvas.Object);
        targetObj.Active = true;
        ssCamera.Target = renderTex = new RenderTexture(width, height);
    }

    /// <summary>The picture as a PNG.</summary>
    public byte[] Take()
    {
        ssCamera.Enabled = true;
        ssCamera.Draw();
        ssCamera.Enabled = false;
        return Screen.ToPng(renderTex!);
    }

    /// <summary>Saves the picture in the data folder and returns its full path.</summary>
    public string Capture(string filePath)
    {
        string path = $"{KvDefinedPathSetter.PersistentDataPath}/{filePath}";
        Files.Write(path, Take());
        return path;
    }

    protected override void OnDestroyed() => LetGo();

    private void LetGo()
    {
        if (ssCamera != null) ssCamera.Target = null;
        DestroyNow(renderTex);
        renderTex = null;
    }
}
