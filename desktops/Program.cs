using System.Numerics;
using Troupe.Engine;

// A window with a text field, which tells what the scripts beside it wait for: when it is put away or back, and what was typed.
// Whenever it is away, it sends a message, as the game does.
Loop.Begin(byHand: false);
Window.Open("Trial");
new SceneObject("camera") { LocalPosition = new(0, 0, -1000) }.Add<Camera>();
var canvas = new SceneObject("canvas");
canvas.Add<Canvas>();
var field = new SceneObject("field", canvas) { Size = new(600, 80) };
field.Add<Image>().TakesPointer = true;
var label = new SceneObject("label", field) { Size = new(580, 80) }.Add<Text>();
label.FontSize = 40;
label.Color = Color.Black;
label.Wrap = false;
var entry = field.Add<TextEntry>();
entry.Label = label;
entry.Ended += text => Console.WriteLine($"typed {text}");

DesktopMessages.Ask();
bool isAway = false;
while (Loop.Turn())
{
    if (Window.IsMinimised == isAway) continue;
    isAway = !isAway;
    Console.WriteLine(isAway ? "away" : "back");
    if (isAway) DesktopMessages.Plan(new(Time.Utc.AddSeconds(1), "Trial", "A click brings the window back."));
    else DesktopMessages.Cancel();
}
