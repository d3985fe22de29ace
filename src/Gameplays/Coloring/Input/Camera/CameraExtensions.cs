namespace Orvane.Gameplays.Coloring;

public static class CameraExtensions
{
    /// <summary>What an orthographic camera sees, in world units.</summary>
    public static Vector2 WorldSize(this ViewCamera camera) => new(2 * camera.Size * camera.Aspect, 2 * camera.Size);
}
