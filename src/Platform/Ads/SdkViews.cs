using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Platform.Ads;

/// <summary>The screens of the ads component, which belong to no scene of the application.</summary>
internal static class SdkViews
{
    public static T Open<T>(string name) where T : Behaviour
    {
        using var scope = Outside();
        var view = Assets.Load<Template>($"Prefabs/Ads/{name}")!.Instantiate<T>();
        Scenes.Keep(view.Node);
        return view;
    }

    /// <summary>What wakes inside this is not expected to end with the open scene.</summary>
    public static IDisposable Outside() => Orl.Get<ILifetimeScopeProvider>()!.EnterScope(LifetimeScope.Application);
}

/// <summary>The last things that the ads component did, the newest first.</summary>
public sealed class DebuggerView : Behaviour
{
    [Field] private Text state = null!;
    [Field] private Text events = null!;

    public void Show(string summary, IEnumerable<string> lines) => (state.Content, events.Content) = (summary, string.Join('\n', lines));

    public void Close() => Destroy(Node);
}
