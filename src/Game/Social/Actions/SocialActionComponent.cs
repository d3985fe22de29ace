using Orvane.Engine;

namespace Orvane.Social;

/// <summary>A tile of the feed, which is there from its Create until it is disposed.</summary>
public interface ISocialActionComponent : IDisposable
{
    ISocialActionController Controller { get; }

    /// <summary>Lets the tile leave in sight of the player, and take its time over it.</summary>
    void SlideOut();
}

/// <inheritdoc cref="ISocialActionComponent"/>
public abstract class SocialActionComponent : OrvaneComponent, ISocialActionComponent
{
    [AutoDispose] private SocialActionView? view;

    [AutoDispose] public ISocialActionController Controller { get; protected set; } = null!;

    public void SlideOut() => view?.SlideOut();

    protected TView Spawn<TView>(string template, IParentingController parent) where TView : class =>
        Keep<TView>(parent.SpawnActionChild(place => Assets.Need<Template>(template).Instantiate(place))!);

    protected TView Spawn<TView>(string template, Node parent) where TView : class => Keep<TView>(Assets.Need<Template>(template).Instantiate(parent));

    private TView Keep<TView>(Node tile) where TView : class
    {
        view = tile.Get<SocialActionView>();
        return tile.Get<TView>()!;
    }
}

public interface ISocialActionController : IDisposable
{
    OrvaneEventSource OnActionAccepted { get; set; }
    OrvaneEventSource OnActionDismissed { get; set; }
}

/// <summary>Passes on the two buttons of a tile.</summary>
public abstract class SocialActionController : OrvaneObject, ISocialActionController
{
    protected SocialActionController(OrvaneEventSource accepted, OrvaneEventSource dismissed)
    {
        accepted.Join(CreateHandler(OnActionAccepted));
        dismissed.Join(CreateHandler(Dismiss));
    }

    public OrvaneEventSource OnActionAccepted { get; set; } = new();
    public OrvaneEventSource OnActionDismissed { get; set; } = new();

    public void Dismiss() => OnActionDismissed.Invoke();
}
