using System.Numerics;
using Orvane.Engine.Interface;
using SDL;
using static SDL.SDL3;

namespace Orvane.Engine;

/// <summary>Turns the window's pointer and key events into those of the logical screen.</summary>
internal sealed unsafe class WindowInput(GlWindow window)
{
    /// <summary>
    /// In nanoseconds. X11 tells of a press as it happens, and again when the window manager has let it through. Where the
    /// button is up by then, that looks like a second click. No hand clicks as fast, but after a slow frame all that was
    /// clicked meanwhile bears one time: only the place tells it from an echo.
    /// </summary>
    private const ulong LongestEcho = 50_000_000;

    /// <summary>In pixels of the window. The mouse may have moved by a hair.</summary>
    private const float FarthestEcho = 4;

    private readonly List<SDL_FingerID> fingers = [];
    private (ulong Time, Vector2 Place) lastPress;

    /// <summary>Where the button is down for an echo. Of a quick stroke only that has the way: the first report was up before it moved.</summary>
    private Vector2? echo;

    /// <summary>Of two fingers on a touchpad, for their distance at the beginning.</summary>
    private float apart;

    private Vector2 penTilt;
    private float penPressure;
    private ulong lastBarrelPress;
    private SDL_Cursor* hand;
    private bool showsHand;

    /// <summary>Takes an event of the player's hands; whether it was one.</summary>
    public bool Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                var at = ToScreen(happened.motion.x, happened.motion.y);
                Input.ReportPointer(at);
                if ((happened.motion.state & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) == 0) return true;

                if (echo is { } start && Vector2.Distance(start, at) > PointerInput.DragThreshold)
                {
                    Input.Report(0, start, TouchPhase.Began);
                    echo = null;
                }

                Input.Report(0, at, TouchPhase.Moved);
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                // The back button of a mouse is the one of a phone.
                if (happened.button.Button == SDLButton.SDL_BUTTON_X1 && happened.button.down) Input.ReportKey(Key.Escape);
                else TakeButton(happened.button);
                return true;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // The pointer may rest while the window changes its size below it.
                Input.ReportPointer(ToScreen(happened.wheel.mouse_x, happened.wheel.mouse_y));
                Input.ReportWheel(new Vector2(happened.wheel.x, happened.wheel.y));
                return true;
            case SDL_EventType.SDL_EVENT_PINCH_BEGIN or SDL_EventType.SDL_EVENT_PINCH_END:
                Fingers.ArePinching = happened.Type == SDL_EventType.SDL_EVENT_PINCH_BEGIN;
                apart = 1;
                return true;
            case SDL_EventType.SDL_EVENT_PINCH_UPDATE when happened.pinch.scale > 0:
                Input.ReportPointer(Input.PointerPosition);
                Fingers.SpreadBy(happened.pinch.scale / apart);
                // macOS tells the change since the last report, X11 and Wayland that since the beginning.
                if (!OperatingSystem.IsMacOS()) apart = happened.pinch.scale;
                return true;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: TakeFinger(happened.tfinger, TouchPhase.Began); return true;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: TakeFinger(happened.tfinger, TouchPhase.Moved); return true;
            case SDL_EventType.SDL_EVENT_FINGER_UP: TakeFinger(happened.tfinger, TouchPhase.Ended); return true;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: TakeFinger(happened.tfinger, TouchPhase.Cancelled); return true;
            case SDL_EventType.SDL_EVENT_PEN_AXIS: TakePenAxis(happened.paxis); return true;
            case SDL_EventType.SDL_EVENT_PEN_DOWN: TakePen(happened.ptouch.x, happened.ptouch.y, TouchPhase.Began, isHovering: false); return true;
            case SDL_EventType.SDL_EVENT_PEN_UP: TakePen(happened.ptouch.x, happened.ptouch.y, TouchPhase.Ended, isHovering: true); return true;
            case SDL_EventType.SDL_EVENT_PEN_MOTION:
                TakePen(happened.pmotion.x, happened.pmotion.y, TouchPhase.Moved, (happened.pmotion.pen_state & SDL_PenInputFlags.SDL_PEN_INPUT_DOWN) == 0);
                return true;
            case SDL_EventType.SDL_EVENT_PEN_PROXIMITY_OUT: Input.ReportPen(null); return true;
            case SDL_EventType.SDL_EVENT_PEN_BUTTON_DOWN:
                if (happened.pbutton.timestamp - lastBarrelPress < 400_000_000) Input.ReportPenDoubleTap();
                lastBarrelPress = happened.pbutton.timestamp;
                return true;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                var key = KeyOf(happened.key.key);
                // Held down, a key goes on in a text and through a list, and does nothing else twice.
                var mayRepeat = Input.TextTarget is not null || key is Key.Left or Key.Right or Key.Up or Key.Down or Key.PageUp or Key.PageDown;
                if (key != Key.None && (!happened.key.repeat || mayRepeat)) Input.ReportKey(key, ModifiersOf(happened.key.mod));
                return true;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                if (happened.text.GetText() is { Length: > 0 } text) Input.ReportText(text);
                return true;
            default: return false;
        }
    }

    /// <summary>The mouse rests, but the screen below it has moved.</summary>
    public void TellPointerAgain()
    {
        float x, y;
        SDL_GetMouseState(&x, &y);
        Input.Report(0, ToScreen(x, y), TouchPhase.Moved);
    }

    /// <summary>Lets the system's keyboard and input methods follow the text entry that has the focus.</summary>
    public void FollowTextTarget()
    {
        if (Input.TextTarget is null) SDL_StopTextInput(window.Handle);
        else SDL_StartTextInput(window.Handle);
    }

    /// <summary>Makes the pointer a hand over what can be pressed.</summary>
    public void ShowPointer()
    {
        if (showsHand == PointerInput.IsOverPressable) return;

        showsHand = !showsHand;
        if (hand is null) hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
        SDL_SetCursor(showsHand ? hand : SDL_GetDefaultCursor());
    }

    private void TakeButton(in SDL_MouseButtonEvent button)
    {
        var at = ToScreen(button.x, button.y);
        if (button.down && !IsOnScreen(at)) return;

        Input.IsMouse = true;
        if (button.Button == SDLButton.SDL_BUTTON_LEFT)
        {
            var place = new Vector2(button.x, button.y);
            var isEcho = button.down && lastPress.Time > 0 && button.timestamp - lastPress.Time < LongestEcho
                && Vector2.Distance(place, lastPress.Place) < FarthestEcho;
            if (button.down) lastPress = (button.timestamp, place);
            echo = isEcho ? at : null;
            // The end of a touch that has not begun says nothing.
            if (!isEcho) Input.Report(0, at, button.down ? TouchPhase.Began : TouchPhase.Ended);
        }
        else if (button.Button is SDLButton.SDL_BUTTON_RIGHT or SDLButton.SDL_BUTTON_MIDDLE)
        {
            Input.ReportPointer(at);
            Input.ReportOtherButton(button.down);
        }
    }

    /// <summary>A window of other proportions has bars beside the screen, in which nothing begins.</summary>
    private static bool IsOnScreen(Vector2 at) => new Rect(0, 0, Screen.Width, Screen.Height).Contains(at);

    /// <summary>A place of the window, from its upper left corner, on the logical screen that stands in its middle.</summary>
    private Vector2 ToScreen(float x, float y)
    {
        var (width, height) = window.Size;
        var scale = Math.Min(width / (float)Screen.Width, height / (float)Screen.Height);
        return new Vector2((x - (width - Screen.Width * scale) / 2) / scale, (height - y - (height - Screen.Height * scale) / 2) / scale);
    }

    // The mouse is touch 0; fingers follow from 1, each with the lowest free number.
    private void TakeFinger(in SDL_TouchFingerEvent touch, TouchPhase phase)
    {
        var (width, height) = window.Size;
        var at = ToScreen(touch.x * width, touch.y * height);
        var id = fingers.IndexOf(touch.fingerID);
        if (id < 0)
        {
            if (phase != TouchPhase.Began || !IsOnScreen(at)) return;

            Input.IsMouse = false;
            id = fingers.IndexOf(default);
            if (id < 0)
            {
                id = fingers.Count;
                fingers.Add(default);
            }

            fingers[id] = touch.fingerID;
        }

        Input.Report(id + 1, at, phase);
        if (phase is TouchPhase.Ended or TouchPhase.Cancelled) fingers[id] = default;
    }

    private void TakePenAxis(in SDL_PenAxisEvent moved)
    {
        switch (moved.axis)
        {
            case SDL_PenAxis.SDL_PEN_AXIS_PRESSURE: penPressure = moved.value; break;
            case SDL_PenAxis.SDL_PEN_AXIS_XTILT: penTilt.X = moved.value; break;
            case SDL_PenAxis.SDL_PEN_AXIS_YTILT: penTilt.Y = moved.value; break;
        }
    }

    private void TakePen(float x, float y, TouchPhase phase, bool isHovering)
    {
        const int penTouch = 100;
        var at = ToScreen(x, y);
        if (phase == TouchPhase.Began && !IsOnScreen(at)) return;

        // The tilts lean right and toward the player; both together make the pen's way over the screen.
        var lean = new Vector2(MathF.Tan(float.DegreesToRadians(penTilt.X)), -MathF.Tan(float.DegreesToRadians(penTilt.Y)));
        var altitude = MathF.PI / 2 - MathF.Atan(lean.Length());
        Input.ReportPointer(at);
        Input.ReportPen(new Pen(phase, at, penPressure * Pen.StrongestPressure, altitude, MathF.Atan2(lean.Y, lean.X), isHovering));
        if (!isHovering || phase == TouchPhase.Ended) Input.Report(penTouch, at, phase, TouchKind.Stylus);
    }

    private static KeyModifiers ModifiersOf(SDL_Keymod pressed)
    {
        var modifiers = (pressed & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? KeyModifiers.Shift : KeyModifiers.None;
        var command = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;
        return (pressed & command) != 0 ? modifiers | KeyModifiers.Command : modifiers;
    }

    private static Key KeyOf(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        >= SDL_Keycode.SDLK_0 and <= SDL_Keycode.SDLK_9 => Key.Digit0 + (int)(key - SDL_Keycode.SDLK_0),
        SDL_Keycode.SDLK_KP_0 => Key.Digit0,
        >= SDL_Keycode.SDLK_KP_1 and <= SDL_Keycode.SDLK_KP_9 => Key.Digit1 + (int)(key - SDL_Keycode.SDLK_KP_1),
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => Key.A + (int)(key - SDL_Keycode.SDLK_A),
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => Key.F1 + (int)(key - SDL_Keycode.SDLK_F1),
        _ => Key.None,
    };
}
