using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Social;

/// <summary>Shows one of the fun facts that the language has, never the same twice in a row.</summary>
public sealed class FunFactPresenter : OrvaneObject
{
    [Inject] private readonly SocialTabConfig _config;
    [Inject] private readonly ILocalizationProvider _localizationProvider = null!;
    private readonly IPullToRefreshView _view;
    private readonly IReadOnlyList<string> _availableFunFactKeys;
    private string? _lastFunFactKey;

    public FunFactPresenter(IPullToRefreshView view)
    {
        (_view, _availableFunFactKeys) = (view, ResolveAvailableFunFactKeys());
        view.OnFunFactVisibilityChanged += CreateHandler<bool>(ChangeVisibility);
    }

    [LogEvent("Social", "PullToRefreshFunFactDisplayed", ["messageKey"])]
    public OrvaneEventSource<string> OnFunFactDisplayed { get; set; } = new();

    public void Hide(float fadeDuration) => _view.HideFunFact(fadeDuration);

    private List<string> ResolveAvailableFunFactKeys() => string.IsNullOrEmpty(_config.FunFactKeyPrefix) ? [] :
    [
        .. Enumerable.Range(1, Math.Max(0, _config.FunFactMaxKeyCount))
            .Select(number => _config.FunFactKeyPrefix + number)
            .Where(key => _localizationProvider.GetTranslationSafe(key) is { Length: > 0 } text && !text.Contains(key, StringComparison.Ordinal)),
    ];

    private void ChangeVisibility(bool isVisible)
    {
        if (!isVisible) Hide(0);
        else if (PickRandomFunFactKey() is { } key)
        {
            _view.ShowFunFact(_localizationProvider.GetTranslationSafe(key));
            OnFunFactDisplayed.Invoke(key);
        }
    }

    private string? PickRandomFunFactKey()
    {
        if (_availableFunFactKeys.Count <= 1) return _availableFunFactKeys.SingleOrDefault();

        return _lastFunFactKey = Chance.Shared.Of([.. _availableFunFactKeys.Where(key => key != _lastFunFactKey)]);
    }
}
