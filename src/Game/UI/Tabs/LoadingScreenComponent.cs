using Orvane.Engine;

namespace Orvane.UI;

public interface ILoadingScreenComponent : IDisposable
{
    ILoadingScreenController Controller { get; }
    void Create(Node parent, bool withTransparent);
}

public interface ILoadingScreenController : IDisposable;

public interface ILoadingScreenView : IDisposable
{
    void HideFullColorScreen();
}

/// <summary>Covers a tab while it loads, until it is disposed.</summary>
[AutoRegisterComponent]
public sealed class LoadingScreenComponent : OrvaneComponent, ILoadingScreenComponent
{
    [AutoDispose] public ILoadingScreenController Controller { get; private set; } = null!;

    public void Create(Node parent, bool withTransparent)
    {
        var view = Assets.Need<Template>("LoadingScreenComponent").Instantiate<ILoadingScreenView>(parent);
        if (withTransparent) view.HideFullColorScreen();
        Controller = UsingObjectScope(() => new LoadingScreenController(view));
    }
}

public sealed class LoadingScreenController(ILoadingScreenView view) : OrvaneObject, ILoadingScreenController
{
    [AutoDispose] private readonly ILoadingScreenView _view = view;
}

public sealed class LoadingScreenView : OrvaneSceneObject, ILoadingScreenView
{
    // Most tabs take a frame or two: circles that showed at once would only flicker.
    private const float UnnoticedWait = 0.15f;

    [Field] private Node fullColorBackground = null!;
    [Field] private Node loadingCircles = null!;

    public void HideFullColorScreen() => fullColorBackground.SetActive(false);

    protected override void OnWake()
    {
        base.OnWake();
        loadingCircles.SetActive(false);
        Async.RunAfterTime(() => loadingCircles.SetActive(true), UnnoticedWait);
    }

    protected override void OnDispose()
    {
        if (this != null) Node.SafeDestroy();
        base.OnDispose();
    }
}
