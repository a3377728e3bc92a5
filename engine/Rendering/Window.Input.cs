using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Troupe.Engine;

public static unsafe partial class Window
{
    /// <summary>Left, right and middle button, as fingers.</summary>
    private static readonly SDLButton[] Buttons = [SDLButton.SDL_BUTTON_LEFT, SDLButton.SDL_BUTTON_RIGHT, SDLButton.SDL_BUTTON_MIDDLE];

    /// <summary>The keys that stand in for fingers, by their place on the keyboard: a touch pad has only one.</summary>
    private static readonly SDL_Scancode[] FingerKeys = [SDL_Scancode.SDL_SCANCODE_Z, SDL_Scancode.SDL_SCANCODE_X];

    /// <summary>
    /// Seconds of silence after which an input method is switched off once its field is left. ibus still hands over a word then, or gives
    /// back keys. Switched off before that, it misses the next key: はな becomes hあな.
    /// </summary>
    private const double LongestAnswer = 0.5;

    private static readonly Fingers Fingers = new();
    private static Rect? textArea;
    private static Rect drawnArea;
    private static bool isInterrupted, showsWords;
    private static double lastAnswer, clockOffset = double.NegativeInfinity;

    private static void TakeInput(in SDL_Event e)
    {
        double time = RealTime(e.common.timestamp);
        if (e.Type is >= SDL_EventType.SDL_EVENT_KEY_DOWN and <= SDL_EventType.SDL_EVENT_TEXT_INPUT) lastAnswer = Time.Real;
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                int button = Array.IndexOf(Buttons, e.button.Button);
                if (button >= 0) Fingers.Press(new(Fingers.Kind.Button, button), e.button.down, FromMouse(e.button.x, e.button.y), time);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Fingers.MovePointer(FromMouse(e.motion.x, e.motion.y), time);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: TakeTouch(e.tfinger, TouchPhase.Began, time); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: TakeTouch(e.tfinger, TouchPhase.Moved, time); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP: TakeTouch(e.tfinger, TouchPhase.Ended, time); break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: TakeTouch(e.tfinger, TouchPhase.Canceled, time); break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                int sign = e.wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED ? -1 : 1;
                Input.InjectWheel(new Vector2(e.wheel.x, e.wheel.y) * sign);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP: TakeKey(e.key, time); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: Input.InjectText(Marshal.PtrToStringUTF8((nint)e.text.text) ?? ""); break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING: TakeComposition(e.edit); break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED:
                // On X11 the candidates would stay behind. The library passes on only a new place, so it has to forget the old one first.
                SDL_SetTextInputArea(window, null, 0);
                textArea = null;
                break;
        }
    }

    /// <summary>What is held when the window loses the player is not released by anybody later, and a word is not finished.</summary>
    private static void LetGo()
    {
        Fingers.LetGo(tell: !Loop.ByHand);
        Input.SettleComposition();
    }

    private static void TakeTouch(in SDL_TouchFingerEvent touch, TouchPhase phase, double time)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        Fingers.Take(new(Fingers.Kind.Touch, (long)touch.fingerID), phase, Screen.FromWindow(touch.x * width, touch.y * height), time);
    }

    private static void TakeKey(in SDL_KeyboardEvent key, double time)
    {
        if (Array.IndexOf(FingerKeys, key.scancode) is >= 0 and var number && !key.repeat) Fingers.PressKey(number, key.down, time);
        if (!key.down) return;
        if (key.key == SDL_Keycode.SDLK_F11 || key.key == SDL_Keycode.SDLK_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0)
        {
            if (!key.repeat) SwitchFullScreen();
        }
        else Input.Inject((Key)key.key, key.repeat, command: (key.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0);
    }

    private static void TakeComposition(in SDL_TextEditingEvent edit)
    {
        string text = Marshal.PtrToStringUTF8((nint)edit.text) ?? "";
        showsWords |= text.Length > 0;
        // The library counts a pair as one character. Not every method tells it the place.
        int After(int characters) => text.EnumerateRunes().Take(characters).Sum(rune => rune.Utf16SequenceLength);
        Input.InjectComposition(text, edit.start < 0 ? null : After(edit.start)..After(edit.start + Math.Max(edit.length, 0)));
    }

    /// <summary>Turns the system's input method on where text is entered, and shows its candidates there.</summary>
    private static void FollowTextArea()
    {
        if (Input.TextArea != textArea && Input.TextArea is { } area) ShowCandidatesAt(area);
        textArea = Input.TextArea;
        // fcitx5 on X11 may show words beside the field, of which the game hears nothing. It is switched off with the field, or the word
        // would go on in the next one. Only a method that shows its words in the field is heard out.
        if (textArea is not null && showsWords) lastAnswer = Time.Real;
        bool isHeard = SDL_TextInputActive(window), isSilent = Time.Real > lastAnswer + LongestAnswer;
        // It may have begun another word after the field was left.
        if (isSilent) Input.Interrupt();
        bool listens = textArea is not null || Input.IsInterrupted || isHeard && !isSilent;
        if (listens != isHeard || Input.IsInterrupted && !isInterrupted)
        {
            SDL_StopTextInput(window);
            if (listens) SDL_StartTextInput(window);
        }
        isInterrupted = Input.IsInterrupted;
        // In a window of another size the same field stands elsewhere. The window itself may move only with its next picture.
        if (drawnArea != Screen.Area) textArea = null;
        drawnArea = Screen.Area;
    }

    private static void ShowCandidatesAt(Rect area)
    {
        float density = SDL_GetWindowPixelDensity(window);
        var low = Screen.ToWindow(area.Min) / density;
        var high = Screen.ToWindow(area.Max) / density;
        // A caret is a line, but the library forgets a place without any width as soon as the input method is turned on.
        var place = new SDL_Rect { x = (int)low.X, y = (int)high.Y, w = Math.Max((int)(high.X - low.X), 1), h = (int)(low.Y - high.Y) };
        SDL_SetTextInputArea(window, &place, 0);
    }

    private static Vector2 FromMouse(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(window);
        return Screen.FromWindow(x * density, y * density);
    }

    /// <summary>The library's stamp on the clock of <see cref="Time.Real"/>.</summary>
    private static double RealTime(ulong stamp) => stamp / 1e9 + clockOffset;

    /// <summary>Both clocks run alike; the frame that asks soonest after its start knows their distance best.</summary>
    private static void CompareClocks() => clockOffset = Math.Max(clockOffset, Time.Real - SDL_GetTicksNS() / 1e9);
}
