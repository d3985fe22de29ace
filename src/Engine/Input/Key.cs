namespace Orvane.Engine;

/// <summary>The keys that the application or a text entry asks for.</summary>
public enum Key
{
    None, Escape, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    A, C, M, Q, V, W, X, Z, F1, F2, F3, F5, F9, F12,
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
