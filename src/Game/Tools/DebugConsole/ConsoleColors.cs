/*
 * Maps a switch's state to a fixed colour, so that every button using Of shows on and off alike.
 */
using Orvane.Engine.Drawing;

namespace Orvane.Tools;

/// <summary>The signal colours of the developers' tools.</summary>
public static class ConsoleColors
{
    public static readonly Color Green = new(0, 1, 0, 1);
    public static readonly Color Red = new(1, 0, 0, 1);
    public static readonly Color Blue = new(0, 0, 1, 1);

    public static Color Of(bool isOn) => isOn ? Green : Red;
}
