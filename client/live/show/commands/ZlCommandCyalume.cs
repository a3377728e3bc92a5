/*
 * Passes a line's motion, colours and boosts to the audience's glow sticks. One line may do all of
 * these, as each key is tested separately.
 */
namespace Troupe.Client;

/// <summary>The audience's glow sticks. New colours show with "apply=true"; nothing catches up.</summary>
public class ZlCommandCyalume() : ZlCommandBase("cyalume")
{
    public override void Execute(ZlCommandItem line, ZethLiveManager live)
    {
        if (ZethLiveManager.GetCyalumeClips() is not { } sticks) return;
        if (line.Integer("animId", -1) is var motion and not -1) sticks.ChangeAnimation(motion, line.Flag("animTimeReset"));
        if (line.Has("color"))
        {
            // A missing or unreadable "colorId" counts as "all", since -1 stands for every slot.
            int slot = line.Text("colorId") == "all" ? -1 : line.Integer("colorId", -1);
            if (slot == -1) sticks.ChangeColorAll(line.Color("color", Color.Clear));
            else sticks.ChangeColor(slot, line.Color("color", Color.Clear));
        }
        // Comes after the colour change, so a line can set a colour and apply it at once.
        if (line.Flag("apply")) sticks.ApplyColor();
        float duration = line.Number("duration");
        // The start falls back to 1, not to the boost now in force.
        if (line.Has("colorBoost")) sticks.TweenColorBoost(line.Number("startColorBoost", 1), line.Number("colorBoost", 1), duration);
        if (line.Has("alphaBoost")) sticks.TweenAlphaBoost(line.Number("startAlphaBoost", 1), line.Number("alphaBoost", 1), duration);
    }
}
