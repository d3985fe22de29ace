namespace Orvane.Engine;

/// <summary>The keys that the window passes on.</summary>
public enum Key
{
    None, Escape, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
}

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Command = 2 }

/// <summary>Takes what is typed while it has the focus; the application's keys are silent meanwhile.</summary>
public interface ITextTarget
{
    /// <summary>Finished text, whatever keyboard or input method made it.</summary>
    void Type(string text);

    void Press(Key key, KeyModifiers modifiers);
}
