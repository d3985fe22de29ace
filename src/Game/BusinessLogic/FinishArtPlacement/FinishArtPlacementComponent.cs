using Orvane.Engine.Drawing;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

public enum NextArtButtonType
{
    Unlocked = 0,
    UnlockedWithAd = 1,
}

public enum FinishArtPlacementResult
{
    TimeUpToNextArt = 0,
    NextArtRequested = 1,
    CrossPromoSectionClicked = 2,
    Close = 3,
}

/// <summary>The popup that offers the next art. It is open for as long as this lives.</summary>
public interface IFinishArtPlacementComponent : IDisposable
{
    IFinishArtPlacementController Controller { get; }
}

public interface IFinishArtPlacementController : IDisposable
{
    void Initialize(INextItemPopupView nextItemPopupView, ISectionsSpawner sectionsSpawner);

    /// <summary>Until the player has chosen; the popup stays.</summary>
    Task<FinishArtPlacementResult> Show(Texture? texture, CrossPromoOffer? crossPromoOffer, NextArtButtonType nextItemButtonType);

    /// <summary>Shows how far the download of the next art is.</summary>
    IProgress<float>? Progress();

    /// <inheritdoc cref="INextItemPopupView.WaitForClose"/>
    Task WaitForClose();
}

/// <inheritdoc cref="IFinishArtPlacementComponent"/>
[AutoRegisterComponent]
public class FinishArtPlacementComponent : OrvaneComponent, IFinishArtPlacementComponent
{
    [Inject] private readonly IViewPopupProvider _viewPopupProvider = null!;
    [AutoDispose] private readonly SectionsSpawner? _sectionsSpawner;
    private readonly INextItemPopupView? _nextItemPopupView;

    public FinishArtPlacementComponent()
    {
        // The popup fades out after the art's scene has gone, and its sections with it.
        using var scope = GetDependency<ILifetimeScopeProvider>().EnterScope(LifetimeScope.Session);
        Controller = GetDependency<IControllersProvider>().Create<IFinishArtPlacementController>();
        _nextItemPopupView = _viewPopupProvider.GetPopupSync<INextItemPopupView>();
        if (_nextItemPopupView is null) return;

        _sectionsSpawner = new SectionsSpawner(_nextItemPopupView);
        Controller.Initialize(_nextItemPopupView, _sectionsSpawner);
    }

    [AutoDispose] public IFinishArtPlacementController Controller { get; }

    protected override void OnDispose()
    {
        _nextItemPopupView?.CloseView();
        base.OnDispose();
    }
}

[AutoRegisterController]
public class FinishArtPlacementController : OrvaneController, IFinishArtPlacementController
{
    private const string Placement = "FinishArtPlacement";

    [Inject] private readonly ICrossPromoReporter _crossPromoReporter = null!;
    [AutoDispose] private INextArtSectionComponent? _nextArtComponent;
    [AutoDispose] private ICrossPromoSectionComponent? _crossPromoComponent;
    private INextItemPopupView? _nextItemPopupView;
    private ISectionsSpawner _sectionsSpawner = null!;

    public void Initialize(INextItemPopupView nextItemPopupView, ISectionsSpawner sectionsSpawner) =>
        (_nextItemPopupView, _sectionsSpawner) = (nextItemPopupView, sectionsSpawner);

    public Task<FinishArtPlacementResult> Show(Texture? texture, CrossPromoOffer? crossPromoOffer, NextArtButtonType nextItemButtonType)
    {
        if (_nextItemPopupView is not { } view) return Task.FromResult(FinishArtPlacementResult.Close);

        var choice = new AsyncTrigger<FinishArtPlacementResult>();
        var firstChoice = Async.WaitFor(choice);
        view.Init();
        UsingObjectScope(() =>
        {
            var offerSection = ShowOffer(view, crossPromoOffer);
            var nextArtSection = CreateNextArtSection();
            ChooseAfter(offerSection.WaitForCrossPromoButtonClick(), FinishArtPlacementResult.CrossPromoSectionClicked);
            ChooseAfter(nextArtSection.ShowElement(texture, nextItemButtonType), FinishArtPlacementResult.NextArtRequested);
            ChooseAfter(view.WaitForClose(), FinishArtPlacementResult.Close);
        });
        return firstChoice;

        void ChooseAfter(Task click, FinishArtPlacementResult result) => Async.When(click).Then(() => choice.Invoke(result));
    }

    public IProgress<float>? Progress() => _nextArtComponent?.Controller.Progress();

    public Task WaitForClose() => _nextItemPopupView?.WaitForClose() ?? Task.CompletedTask;

    private ICrossPromoSectionController ShowOffer(INextItemPopupView view, CrossPromoOffer? offer)
    {
        _crossPromoComponent = CreateComponent<ICrossPromoSectionComponent>();
        _crossPromoComponent.Initialize(_sectionsSpawner);
        var section = _crossPromoComponent.Controller;
        section.MoveToTop();
        if (offer is not null && section.ShowElement(offer))
        {
            _crossPromoReporter.ReportOfferDisplayed(offer.OfferType.ToString(), Placement);
        }
        else
        {
            _crossPromoReporter.ReportNoOffersDisplayed(Placement);
            view.ShowEmptySpace();
        }

        return section;
    }

    private INextArtSectionController CreateNextArtSection()
    {
        _nextArtComponent = CreateComponent<INextArtSectionComponent>();
        _nextArtComponent.Initialize(_sectionsSpawner);
        _nextArtComponent.Controller.MoveToTop();
        return _nextArtComponent.Controller;
    }
}
