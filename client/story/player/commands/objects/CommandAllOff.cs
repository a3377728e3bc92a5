/*
 * Walks the direct children of the story's root. A main canvas and its base objects stay, and only
 * what hangs in the bases goes; other children go whole, except the main camera and the
 * EventSystem.
 */
namespace Kv;

/// <summary>Removes all that the script has made, at the end of the frame.</summary>
public sealed class CommandAllOff : ICharagekiCommand
{
    public string CommandName => "allOff";

    public void Execute(string[] arguments, Program program)
    {
        foreach (var child in CharagekiManager.I?.rootObject.Children ?? [])
        {
            if (CommonDef.mainCanvasName.Contains(child.Name))
            {
                var bases = child.Children.Where(x => CommonDef.baseObjectName.Contains(x.Name));
                foreach (var made in bases.SelectMany(x => x.Children)) EngineObject.Destroy(made);
            }
            else if (child.Name is not (CommonDef.mainCameraName or "EventSystem")) EngineObject.Destroy(child);
        }
    }
}
