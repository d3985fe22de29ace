using Orvane.ArtScene;

namespace Orvane.Services;

/// <summary>How much of an art is left to do, as an ad break sees it.</summary>
public sealed class ElementCounterChangedNotifier : OrvaneObject
{
    private readonly IElementCountInfoProvider? _elementCountInfoProvider;

    public ElementCounterChangedNotifier(IElementCountInfoProvider? elementCountInfoProvider)
    {
        _elementCountInfoProvider = elementCountInfoProvider;
        if (elementCountInfoProvider is not null) elementCountInfoProvider.OnChanged += CreateHandler(Notify);
    }

    public OrvaneEventSource OnChanged { get; set; } = new();

    public void Notify() => OnChanged.Invoke();

    /// <summary>-1 in a game that does not count.</summary>
    public int ElementsToFinishedCount()
    {
        if (_elementCountInfoProvider is not null) return _elementCountInfoProvider.ElementsToFinishedCount();

        OVL.Debug("Element count info provider is null, hack for unit tests async");
        return -1;
    }
}

/// <summary>The elements that are left until a break.</summary>
public sealed class Counter
{
    private int _amountToCountDown;

    public OrvaneEventSource OnCountDownFinished { get; set; } = new();
    public OrvaneEventSource<int> OnCountDown { get; set; } = new();

    public void CountFrom(int amountToCountDown) => _amountToCountDown = amountToCountDown;

    public void Countdown()
    {
        if (_amountToCountDown <= 0) return;

        if (--_amountToCountDown == 0) FinishCounting();
        OnCountDown.Invoke(_amountToCountDown);
    }

    public void FinishCounting() => OnCountDownFinished.Invoke();
}
