using Orvane.Engine.Interface;

namespace Orvane.UI;

public interface IHeaderController : IDisposable
{
    void Initialize(IHeaderView view, IResourceAnimationSink? levelView, IResourceAnimationSink? coinView, bool isAvailable);
    void Show();
    void Hide();
    void ShowBar(HeaderBarType type);
    void AddHeaderBar(IHeaderBarObject bar);
    void RemoveHeaderBar(HeaderBarType type);
    IResourceAnimationSink? ExperienceAnimationSink { get; }
    IResourceAnimationSink? CoinsAnimationSink { get; }
    Group GetCanvasGroupToHide();
    float GetBarHeight();
    void HideSubBar();
}

/// <summary>Chooses the bar that shows below the header. Several take turns.</summary>
public sealed class HeaderController : OrvaneController, IHeaderController
{
    private const float SHOWING_NEXT_BAR = 10;
    private const float SECONDS_BEFORE_REFRESH = 1;

    private readonly List<IHeaderBarObject> _dynamicBars = [];
    private IHeaderView _view = null!;
    private bool headerBarEnabled;
    private int currentBarIndex;
    private HeaderBarType _enabledBar = HeaderBarType.None;

    public IResourceAnimationSink? ExperienceAnimationSink => _view.ExperienceAnimationSink;
    public IResourceAnimationSink? CoinsAnimationSink => _view.CoinsAnimationSink;

    public void Initialize(IHeaderView view, IResourceAnimationSink? levelView, IResourceAnimationSink? coinView, bool isAvailable)
    {
        _view = view;
        view.Initialize(levelView, coinView, isAvailable);
        Async.Run(() => Repeat(MoveToNextBar, SHOWING_NEXT_BAR));
        Async.Run(() => Repeat(Refresh, SECONDS_BEFORE_REFRESH));
    }

    public void Show()
    {
        headerBarEnabled = true;
        Refresh();
    }

    public void Hide()
    {
        headerBarEnabled = false;
        Refresh();
    }

    public void ShowBar(HeaderBarType type) => _view.ShowBar(_enabledBar = type);

    public void HideSubBar() => ShowBar(HeaderBarType.None);

    public void AddHeaderBar(IHeaderBarObject bar)
    {
        _dynamicBars.Add(bar);
        _view.AddHeaderBar(bar);
        // A refresh takes away every bar that is not active, and some become so only when they are shown.
        if (bar.IsActive) Refresh();
    }

    public void RemoveHeaderBar(HeaderBarType type)
    {
        _dynamicBars.RemoveAll(bar => bar.HeaderBarType == type);
        _view.RemoveHeaderBar(type);
    }

    public Group GetCanvasGroupToHide() => _view.GetCanvasGroupToHide();

    public float GetBarHeight() => _view.GetBarHeight();

    private async Task Repeat(Action action, float seconds)
    {
        while (true)
        {
            await Async.Delay(seconds);
            action();
        }
    }

    private void MoveToNextBar() => currentBarIndex++;

    private void Refresh()
    {
        for (var i = _dynamicBars.Count - 1; i >= 0; i--)
        {
            if (_dynamicBars[i].IsActive) continue;

            _view.DestroyBar(_dynamicBars[i].HeaderBarType);
            _dynamicBars.RemoveAt(i);
        }

        var takeTurns = _enabledBar == HeaderBarType.None && headerBarEnabled && _dynamicBars.Count > 0;
        _view.ShowBar(takeTurns ? _dynamicBars[currentBarIndex % _dynamicBars.Count].HeaderBarType : _enabledBar);
    }
}
