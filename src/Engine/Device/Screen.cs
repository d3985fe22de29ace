using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>The logical screen: a phone held upright, or a tablet held in landscape, as the window's shape has it.</summary>
public static class Screen
{
    /// <summary>The window has another shape now. All canvases fit it already, and what lies elsewhere <see cref="OnWideScreen"/> is there.</summary>
    public static event Action? Changed;

    public static DeviceProfile Profile => Device.Profile;

    /// <summary>A tablet held in landscape: lists have several columns, and panels float at the edges.</summary>
    public static bool IsWide => Profile.Name == DeviceProfile.Tablet.Name;

    public static int Width => Profile.Width;
    public static int Height => Profile.Height;

    /// <summary>The width of a phone, for what is measured by the screen's width but must not grow with the window.</summary>
    public static int PhoneWidth => DeviceProfile.Phone.Width;

    public static Vector2 Size => new(Profile.Width, Profile.Height);
    public static float Dpi => Profile.Dpi;
    public static float HorizontalDpi => Profile.Dpi;

    /// <summary>Logical pixels for one density-independent one.</summary>
    public static float Density => Profile.Dpi / 160f;

    /// <summary>Takes another shape while the program runs. Whatever is pressed is let go first, but for what the pointer carries.</summary>
    internal static void Fit(DeviceProfile profile)
    {
        if (profile == Device.Profile) return;

        if (!Input.IsCarrying) Input.CancelTouches();
        Device.Profile = profile;
        foreach (var canvas in Node.FindComponents<Canvas>(includeInactive: true)) canvas.Fit();
        foreach (var placed in Node.FindComponents<OnWideScreen>(includeInactive: true)) placed.Apply();
        Guarded.Raise(Changed);
        Drawing.Renderer.Refresh();
    }

    internal static void Reset() => Changed = null;
}
