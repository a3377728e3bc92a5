/*
 * Applies one change to the idols that a line's "id" selects, passing over places that hold no
 * idol.
 */
namespace Troupe.Client;

/// <summary>Colours or hides idols; the last of its keys decides.</summary>
public class ZlCommandChara() : ZlCommandBase("chara")
{
    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        var idols = live.InternalGetModelControllers();
        int target = line.IdolTarget();
        for (int i = 0; i < idols.Count; i++)
        {
            if (!Means(target, i) || idols[i] is not { } idol) continue;
            // Keys before the last are ignored: "color=..., show=false" hides the idol and leaves
            // its colour alone.
            switch (line.LastOf("color", "show", "cullingType"))
            {
                case "color": idol.TweenColor(line.Color("color", Color.White), line.Tween); break;
                case "show": idol.SetVisibility(line.Flag("show", true)); break;
                case "cullingType":
                    // The word is compared exactly as spelled here, case included; any other value
                    // selects BasedOnRenderers.
                    idol.GetZlAnimation()?.SetAnimationCullnigType(line.Text("cullingType") == "allways"
                        ? ZlAnimationLive.eCULLING_TYPE.AlwaysAnimate : ZlAnimationLive.eCULLING_TYPE.BasedOnRenderers);
                    break;
            }
        }
    }
}
