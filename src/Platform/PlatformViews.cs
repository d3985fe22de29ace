using Orvane.Engine;

namespace Orvane.Platform;

/// <summary>What a device would show beside the application: it belongs to none of its scenes and may outlast them.</summary>
internal static class PlatformViews
{
    public static T Open<T>(string template) where T : Component
    {
        using var scope = Outside();
        var view = Assets.Need<Template>(template).Instantiate();
        Scenes.Keep(view);
        return view.Get<T>()!;
    }

    /// <summary>What wakes inside this is not expected to end with the open scene.</summary>
    public static IDisposable? Outside() => Orl.Get<ILifetimeScopeProvider>()?.EnterScope(LifetimeScope.Application);
}
