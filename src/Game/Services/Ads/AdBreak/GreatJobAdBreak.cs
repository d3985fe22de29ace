/*
 * Shows a popup that praises the player's progress and waits until it is closed. The component
 * creates the controller, fetches the popup and passes it on, and the controller picks a look,
 * starts the progress animation and returns a task that ends with the view's OnClose. The view
 * raises OnClose for the button and also when the popup has fully closed, so the wait ends either
 * way. The spawn position of the coins can be read only after the controller's Show has received
 * the view.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Services;

public interface IGreatJobAdBreakComponent : IAdBreakView;

public interface IGreatJobAdBreakController : IDisposable
{
    /// <summary>Ends when the player has pressed the close button.</summary>
    Task Show(IGreatJobAdBreak view, float progress);
    void Close();
    Vector2 GetFlyingCoinsSpawnPosition();
}

public interface IGreatJobAdBreak : IDisposable
{
    OrvaneEventSource OnClose { get; set; }

    void Show(uint variantNumber);
    int GetVariantCount();
    void ClosePopup();
    Vector2 GetFlyingCoinsSpawnPosition();
    void SetProgressWitAnimation(float progress, float duration);
}

[AutoRegisterComponent]
public sealed class GreatJobAdBreakComponent : OrvaneComponent, IGreatJobAdBreakComponent
{
    [AutoDispose] private IGreatJobAdBreakController? _controller;
    [AutoDispose] private IGreatJobAdBreak? _view;

    public Vector2 CoinsSpawnPosition => _controller!.GetFlyingCoinsSpawnPosition();

    public Task Show(int alreadyWatchedAdsToday, float progress) => Show(progress);

    /// <summary>
    /// This popup shows no count of ads, so there is nothing to refresh, though the shared
    /// interface asks for the method.
    /// </summary>
    public void Update(int alreadyWatchedAdsToday) { }

    public void DisableReward() { }

    public void Close() => _controller?.Close();

    private async Task Show(float progress)
    {
        // Taken before the wait for the popup, so that it tells afterwards whether this component
        // has ended in the meantime.
        var disposal = Async.CancellationToken;
        // The local variable keeps hold of this controller across the wait, whatever becomes of
        // the field.
        var controller = _controller = GetDependency<IControllersProvider>().Create<IGreatJobAdBreakController>();
        _view = await GetDependency<IViewPopupProvider>().GetPopup<IGreatJobAdBreak>() ?? throw new InvalidOperationException("The break has no popup.");
        // The break may have been closed while its popup was on its way.
        if (disposal.IsCancellationRequested) _view.ClosePopup();
        else await controller.Show(_view, progress);
    }
}

[AutoRegisterController]
public sealed class GreatJobAdBreakController : OrvaneController, IGreatJobAdBreakController
{
    private const float FillSeconds = 1;

    private IGreatJobAdBreak? _view;
    /// <summary>
    /// Keeps Close from closing the same popup twice. Each Show sets it back.
    /// </summary>
    private bool wasClosed;

    public Task Show(IGreatJobAdBreak view, float progress)
    {
        _view = view;
        var closed = new AsyncTrigger();
        // Connected before the popup is shown, so that an early press also ends the wait.
        view.OnClose += CreateHandler(closed.Invoke);
        view.Show(SelectVariant(view));
        view.SetProgressWitAnimation(progress, FillSeconds);
        wasClosed = false;
        return Async.WaitFor(closed);
    }

    public void Close()
    {
        // Before Show there is no view yet, and then nothing is closed.
        if (!wasClosed) _view?.ClosePopup();
        wasClosed = true;
    }

    public Vector2 GetFlyingCoinsSpawnPosition() => _view!.GetFlyingCoinsSpawnPosition();

    /// <summary>
    /// The view checks the number as well, and falls back to its first look if it has none of that
    /// number.
    /// </summary>
    private static uint SelectVariant(IGreatJobAdBreak view) => (uint)Chance.Shared.Range(0, view.GetVariantCount());
}

/// <summary>One look of the praise.</summary>
public sealed class VariantPair
{
    [Field] public Node Icon { get; private set; } = null!;
    [Field] public Node Background { get; private set; } = null!;
}

/// <summary>Praises how far the picture has come, and waits for the player.</summary>
[AutoRegisterPopupView(nameof(PopupType.GreatJobAdBreak))]
public sealed class GreatJobAdBreak : UIPopupView, IGreatJobAdBreak
{
    [Field] private List<VariantPair> _variants = [];
    [Field] private Node _coinPosition = null!;
    [Field] private Image _imageForProgressManipualtion = null!;
    [Field] private LocalisedLabel _progressLocalization = null!;
    [Field] private string _progressTermKey = "";

    public OrvaneEventSource OnClose { get; set; } = new();

    public void Show(uint variantNumber)
    {
        // With an empty list even 0 is out of range: the error is logged, and the loop below has
        // nothing to switch.
        if (variantNumber >= _variants.Count)
        {
            OVL.Error($"Variant number {variantNumber} is out of range - selecting first variant.");
            variantNumber = 0;
        }

        // Goes through all the looks and not just the chosen one, so that one that was active
        // before is switched off.
        for (var index = 0; index < _variants.Count; index++)
        {
            _variants[index].Icon.SetActive(index == variantNumber);
            _variants[index].Background.SetActive(index == variantNumber);
        }
    }

    public int GetVariantCount() => _variants.Count;

    public void ClosePopup() => UIPopup.ClosePopup();

    public Vector2 GetFlyingCoinsSpawnPosition() => _coinPosition.Position.AsVector2();

    public void SetProgressWitAnimation(float progress, float duration)
    {
        _imageForProgressManipualtion.TweenFill(progress, duration).Ease(Easing.InOutSine);
        // Turns a share into whole percent: 0.256 gives 26. A half goes to the even neighbour, so
        // 0.125 gives 12.
        _progressLocalization.SetParameter("PERCENT", $"{(int)MathF.Round(progress * 100)}");
        _progressLocalization.Term = _progressTermKey;
    }

    /// <summary>
    /// May run twice for one popup, at the press and again when the popup has fully closed, so
    /// listeners have to bear a repeat.
    /// </summary>
    public void OnCloseButton() => OnClose.Invoke();

    protected override void OnWake()
    {
        base.OnWake();
        // However the popup goes, the break must not wait for it for ever.
        GenericComponent.OnFullyClosedPopup += CreateHandler(OnCloseButton);
    }
}
