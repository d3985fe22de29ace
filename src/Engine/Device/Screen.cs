using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>The logical screen: a phone held upright, or a tablet held in landscape, as the window's shape has it.</summary>
public static class Screen
{
    public static DeviceProfile Profile => Device.Profile;
    /// <summary>Wider than high: lists have several columns, and panels float at the edges.</summary>
    public static bool IsWide => Profile.Width > Profile.Height;

    /// <summary>The window has another shape now. All canvases fit it already.</summary>
    public static event Action? Changed;

    public static int Width => Profile.Width;
    /// <summary>The width of a phone of this height: what is measured by the screen's width, but must not grow with the window, is measured by this.</summary>
    public static int PhoneWidth => Math.Min(Width, Height * 9 / 16);

    public static int Height => Profile.Height;
    public static Vector2 Size => new(Profile.Width, Profile.Height);
    public static float Dpi => Profile.Dpi;
    public static float HorizontalDpi => Profile.Dpi;

    /// <summary>Logical pixels for one density-independent one.</summary>
    public static float Density => Profile.Dpi / 160f;

    /// <summary>Takes the shape of a window of that size.</summary>
    /// <returns>Whether that is another one.</returns>
    internal static bool Fit(int width, int height)
    {
        var wanted = DeviceProfile.For(width, height);
        if (wanted == Device.Profile) return false;

        Device.Profile = wanted;
        foreach (var canvas in Node.FindComponents<Canvas>(includeInactive: true)) canvas.Fit();
        Guarded.Raise(Changed);
        return true;
    }

    internal static void Reset() => Changed = null;

    /// <summary>The margins that a notch or a rounded corner covers.</summary>
    public static Insets SafeInsets { get; set; }
}
