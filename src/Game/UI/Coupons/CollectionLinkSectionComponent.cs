using Orvane.Engine;
using Orvane.Services;
using Orvane.Social;

namespace Orvane.UI;

public interface ICollectionLinkSectionComponent : IDisposable
{
    ICollectionLinkSectionController Controller { get; }

    void Initialize(IParentingController parent);
}

/// <summary>The coupon that the player holds for a collection, in the head of that collection.</summary>
[AutoRegisterComponent]
public sealed class CollectionLinkSectionComponent : OrvaneComponent, ICollectionLinkSectionComponent
{
    [AutoDispose] public ICollectionLinkSectionController Controller { get; private set; } = null!;

    public void Initialize(IParentingController parent) => Controller = UsingObjectScope(() => new CollectionLinkSectionController(
        Assets.Need<Template>("Prefabs/CollectionLinkSectionView").Instantiate<ICollectionLinkSectionView>(parent.GetParent())));
}

public interface ICollectionLinkSectionController : IDockingController, IDisposable
{
    OrvaneEventSource<float> OnHeightChanged { get; set; }
    OrvaneEventSource OnShareRequested { get; set; }
    float Height { get; }
    OrvaneEventSource OnInfoRequested { get; set; }

    void Show(string collectionId, CouponDTO coupon);
    void Hide();
    void SetShareLoading(bool isLoading);
}

public sealed class CollectionLinkSectionController : OrvaneObject, ICollectionLinkSectionController
{
    [Inject] private readonly IDateProvider dates = null!;
    private readonly PrefsValue<bool> wasCollapsed = new("WasViewCollapsed", false);
    private readonly ICollectionLinkSectionView view;

    public CollectionLinkSectionController(ICollectionLinkSectionView view)
    {
        this.view = view;
        view.Hide();
        view.OnHeightChanged += CreateHandler<float>(height => OnHeightChanged.Invoke(height));
        view.OnShareRequested += CreateHandler(OnShareRequested);
        view.OnInfoRequested += CreateHandler(OnInfoRequested);
        view.OnCollapseStateChanged += CreateHandler<bool>(isCollapsed => wasCollapsed.Value = isCollapsed);
    }

    public OrvaneEventSource<float> OnHeightChanged { get; set; } = new();
    public OrvaneEventSource OnShareRequested { get; set; } = new();
    public OrvaneEventSource OnInfoRequested { get; set; } = new();
    public float Height => view.GetHeight();

    /// <summary>The largest whole unit, as in "2 d" or "59s".</summary>
    public static string ToShortString(TimeSpan span) => span switch
    {
        { Days: >= 1 } => $"{span.Days}\u00A0{Terms.Translate("Common/day_lower_case")}",
        { Hours: >= 1 } => $"{span.Hours}\u00A0{Terms.Translate("Common/hour_lower_case")}",
        { Minutes: >= 1 } => $"{span.Minutes}m",
        _ => $"{span.Seconds}s",
    };

    public void Show(string collectionId, CouponDTO coupon)
    {
        view.SetShareLoading(false);
        view.Show(coupon.Coupon, collectionId, wasCollapsed.Value);
        Async.CancelAll();
        Async.Run(() => CountDown(coupon.CouponDate));
        OnHeightChanged.Invoke(Height);
    }

    public void Hide()
    {
        view.Hide();
        OnHeightChanged.Invoke(Height);
    }

    public void Dock(IParentingController controller) => view.ChangeParent(controller.GetParent());

    public void SetShareLoading(bool isLoading) => view.SetShareLoading(isLoading);

    private async Task CountDown(DateTime expiry)
    {
        for (var left = expiry - dates.UtcNow; left > TimeSpan.Zero; left = expiry - dates.UtcNow)
        {
            view.SetTimerText($"{Terms.Translate("CouponCommons/expires_in")} {ToShortString(left)}");
            await Async.Delay(1);
        }

        view.SetTimerText($"{Terms.Translate("CouponCommons/expired")}");
    }
}
