/*
 * Shows the bar under the header that counts down to an ad break. The component fetches the view,
 * creates the controller and enters the bar in the header, the controller passes calls on to the
 * view, and the view does the sliding and the text. Show has to come before Hide, which waits for
 * the slide and only then takes the bar out of the header. The component's disposal gives back the
 * header instance that Show took.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.UI;

namespace Orvane.Services;

public interface IAdBreakWarningComponent : IDisposable
{
    void Show(int startAmountOfElements);
    Task Hide();
    void OnCountDown(int amountOfElements);
}

public interface IAdBreakWarningController : IDisposable
{
    void Show(IAdBreakWarningView adBreakWarningView);
    Task Hide();
    void SetAdBreakInformation(int amountOfElements);
}

public interface IAdBreakWarningView
{
    IHeaderBarObject HeaderBarObject { get; }
    HeaderBarType HeaderBarType { get; set; }

    void SetActiveWithAnimation();
    Task DestroyWithAnimation();
    void SetAdBreakText(int amountOfElements);
}

[AutoRegisterComponent]
public sealed class AdBreakWarningComponent : OrvaneComponent, IAdBreakWarningComponent
{
    [Inject] private readonly IComponentsProvider _componentProvider = null!;
    [AutoDispose] private IAdBreakWarningController? _controller;
    private IAdBreakWarningView? _view;
    private IHeaderSubBar _headerComponent = null!;

    public void Show(int startAmountOfElements)
    {
        _view = GetDependency<IViewProvider>().Get<IAdBreakWarningView>()!;
        _controller = GetDependency<IControllersProvider>().Create<IAdBreakWarningController>();
        _headerComponent = _componentProvider.GetComponentInstance<IHeaderSubBar>();
        // ShowSubBar is given only a type, so the bar that carries this type has to be in the
        // header first.
        _headerComponent.AddHeaderBar(_view.HeaderBarObject);
        _headerComponent.ShowSubBar(HeaderBarType.AdBreakElementCounter);
        _controller.Show(_view);
        OnCountDown(startAmountOfElements);
    }

    /// <summary>
    /// A count that comes before Show has made the controller is dropped.
    /// </summary>
    public void OnCountDown(int amountOfElements) => _controller?.SetAdBreakInformation(amountOfElements);

    public async Task Hide()
    {
        // Read before the wait, because the bar's node is destroyed by the end of it and the
        // header still needs the type for the removal.
        var type = _view!.HeaderBarType;
        // The header takes a bar away at once, so it hears of this only when the bar has slid out.
        await _controller!.Hide();
        _headerComponent.HideSubBar();
        _headerComponent.RemoveHeaderBar(type);
        _view = null;
    }

    protected override void OnDispose()
    {
        _componentProvider.ReleaseComponentInstance<IHeaderSubBar>();
        base.OnDispose();
    }
}

[AutoRegisterController]
public sealed class AdBreakWarningController : OrvaneController, IAdBreakWarningController
{
    /// <summary>
    /// Set by Show, so the other methods may be called only after it.
    /// </summary>
    private IAdBreakWarningView _view = null!;

    public void Show(IAdBreakWarningView adBreakWarningView)
    {
        _view = adBreakWarningView;
        _view.SetActiveWithAnimation();
    }

    public Task Hide() => _view.DestroyWithAnimation();

    public void SetAdBreakInformation(int amountOfElements) => _view.SetAdBreakText(amountOfElements);
}

/// <summary>The bar under the header that tells how much can be done before the break.</summary>
public sealed class AdBreakWarningView : OrvaneSceneObject, IAdBreakWarningView, IHeaderBarObject
{
    [Field] private HeaderBarType _headerBarType = HeaderBarType.AdBreakElementCounter;
    [Field] private Text _adBreakInfo = null!;
    [Field] private Node _headerBarObject = null!;
    [Field] private Rectangle _rectTransform = null!;
    [Field] private string _adBreakSingularKey = "";
    [Field] private string _adBreakPluralKey = "";
    [Field] private float _animationDuration = 0.3f;
    private int _amountOfElements;
    private Tween? _tween;
    private Tween? _hideTween;

    public bool IsActive { get; private set; }
    public HeaderBarType HeaderBarType { get => _headerBarType; set => _headerBarType = value; }

    Node IHeaderBarObject.HeaderBarObject => _headerBarObject;
    IHeaderBarObject IAdBreakWarningView.HeaderBarObject => this;

    public void SetActiveWithAnimation()
    {
        Node.SetActive(true);
        IsActive = true;
        // A height of 0 is the bar's place when shown, and DestroyWithAnimation moves it away by
        // its own height.
        _tween = SlideTo(0);
    }

    public async Task DestroyWithAnimation()
    {
        // Two tweens would pull at the same position if the bar is hidden while it still slides
        // in.
        _tween?.Kill();
        _hideTween = SlideTo(_rectTransform.Height);
        // Waits as long as the tween takes, since destroying the node sooner would cut the slide
        // short.
        await Async.Delay(_animationDuration);
        Destroy(_headerBarObject);
    }

    public void SetAdBreakText(int amountOfElements)
    {
        // Kept so that the text can be built again when the language changes.
        _amountOfElements = amountOfElements;
        // Only a count of exactly 1 takes the singular term, so 0 reads as a plural. The number is
        // passed to both terms.
        _adBreakInfo.Content = string.Format(Terms.Translate(amountOfElements == 1 ? _adBreakSingularKey : _adBreakPluralKey), amountOfElements);
    }

    protected override void OnWake()
    {
        base.OnWake();
        Terms.LanguageChanged += OnLanguageChanged;
    }

    protected override void OnDispose()
    {
        // The event belongs to Terms and not to this view, so a handler left on it would keep the
        // view reachable and be called after its end.
        Terms.LanguageChanged -= OnLanguageChanged;
        // Neither tween may go on moving a rectangle whose view is gone.
        _tween?.Kill();
        _hideTween?.Kill();
        IsActive = false;
        base.OnDispose();
    }

    private Tween SlideTo(float y) => _rectTransform.TweenAnchoredPosition(new Vector2(0, y), _animationDuration).Ease(Easing.OutCubic);

    private void OnLanguageChanged()
    {
        // At 0 either no count has been set yet or the countdown is over, and the text is left as
        // it is.
        if (_amountOfElements > 0) SetAdBreakText(_amountOfElements);
    }
}
