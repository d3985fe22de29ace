using Orvane.Engine;

namespace Orvane.Commons;

public static class SceneObjectExtensions
{
    public static void CallIfNotNull(this Component? sceneObject, Action? action) => action?.Invoke();
}
