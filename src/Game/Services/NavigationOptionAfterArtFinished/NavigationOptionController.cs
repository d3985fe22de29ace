using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Services;

public interface INavigationOptionComponent : IDisposable
{
    INavigationOptionController Controller { get; }

    void Initialize(Node spawnPoint);
}

public interface INavigationOptionController : IDisposable
{
    OrvaneEventSource OnShareArtRequested { get; set; }
    OrvaneEventSource OnNextRequested { get; set; }
    OrvaneEventSource<string> OnExtraOptionRequested { get; set; }

    /// <summary>Ends when the player goes on; at once without the button for that.</summary>
    Task EnablePanel(bool hideNextButton);

    /// <summary>Goes on. For whoever stays the bar comes back a little later, but the next button only when it is asked for again.</summary>
    void TemporaryDisablePanel();

    void BuildExtraOptions(IReadOnlyList<ExtraOptionDescriptor> options);
}

public sealed class NavigationOptionComponent : OrvaneComponent, INavigationOptionComponent
{
    private NavigationOptionListView? view;

    [AutoDispose] public INavigationOptionController Controller { get; private set; } = null!;

    public void Initialize(Node spawnPoint)
    {
        view = Assets.Need<Template>("Prefabs/NavigationOptionBar").Instantiate<NavigationOptionListView>(spawnPoint);
        Controller = new NavigationOptionController(view);
    }

    protected override void OnDispose()
    {
        base.OnDispose();
        if (view != null) EngineObject.Destroy(view.Node);
    }
}

/// <inheritdoc cref="INavigationOptionController"/>
public sealed class NavigationOptionController : OrvaneObject, INavigationOptionController
{
    private const float SecondsUntilReturn = 3;

    [Inject] private readonly IPopupsSpawn popups = null!;
    private readonly INavigationOptionListView view;
    private AsyncTrigger? releaseTrigger;

    public NavigationOptionController(INavigationOptionListView view)
    {
        this.view = view;
        view.OnShareButtonClicked += CreateHandler(OnShareArtRequested);
        view.OnNextButtonClicked += CreateHandler(TemporaryDisablePanel);
        view.OnExtraOptionClicked += CreateHandler(OnExtraOptionRequested);
        view.HidePanel();
    }

    public OrvaneEventSource OnShareArtRequested { get; set; } = new();
    public OrvaneEventSource OnNextRequested { get; set; } = new();
    public OrvaneEventSource<string> OnExtraOptionRequested { get; set; } = new();

    public Task EnablePanel(bool hideNextButton)
    {
        if (hideNextButton) view.DisableNextButton();
        else view.EnableNextButton();
        view.ShowPanel();
        return hideNextButton ? Task.CompletedTask : Async.WaitFor(releaseTrigger = new AsyncTrigger());
    }

    public void TemporaryDisablePanel()
    {
        view.HidePanel();
        view.DisableNextButton();
        Async.Run(() => ReturnUnlessShownAgain(releaseTrigger));
        OnNextRequested.Invoke();
        // Last, for whoever waits goes on inside this call, and may close the scene there.
        releaseTrigger?.Invoke();
    }

    public void BuildExtraOptions(IReadOnlyList<ExtraOptionDescriptor> options) => view.BuildExtraOptions(options);

    private async Task ReturnUnlessShownAgain(AsyncTrigger? left)
    {
        // Behind the reward it would only flash up when that leads on to the next picture.
        var since = GameTime.Now;
        await Async.WaitUntil(() =>
        {
            if (popups.PopupSystem.IsAnyPopupActive()) since = GameTime.Now;
            return GameTime.Now - since >= SecondsUntilReturn;
        });
        if (releaseTrigger == left) await EnablePanel(hideNextButton: true);
    }
}
