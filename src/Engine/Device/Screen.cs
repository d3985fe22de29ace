using System.Numerics;
using Orvane.Engine.Interface;

namespace Orvane.Engine;

/// <summary>The logical screen. Its size and density never change during a run, whatever the window does.</summary>
public static class Screen
{
    public static DeviceProfile Profile => Device.Profile;
    public static int Width => Profile.Width;
    public static int Height => Profile.Height;
    public static Vector2 Size => new(Profile.Width, Profile.Height);
    public static float Dpi => Profile.Dpi;
    public static float HorizontalDpi => Profile.Dpi;

    /// <summary>Logical pixels for one density-independent one.</summary>
    public static float Density => Profile.Dpi / 160f;

    /// <summary>The margins that a notch or a rounded corner covers.</summary>
    public static Insets SafeInsets { get; set; }
}
