using Orvane.Services;

namespace Orvane.Social;

/// <summary>Listens for links that carry a code, from the one that started the game on.</summary>
public abstract class CodeLinkInterpreter : OrvaneUseCase
{
    private const string SEPARATOR = "/";

    [Inject] private readonly IDeepLinksReporter _deepLinksReporter = null!;
    private readonly AsyncTrigger _trigger = new();

    public Task Run()
    {
        _deepLinksReporter.OnCorrectLinkArrived += CreateHandler<ILink>(OnLinkArrived);
        if (_deepLinksReporter.LastLink is { } earlier) OnLinkArrived(earlier);
        return Async.WaitFor(_trigger);
    }

    /// <summary>
    /// The second segment of the path, without a query or a fragment that a messenger has added: on the own host after any first
    /// one, elsewhere only after the keyword.
    /// </summary>
    protected static string? FindCode(ILink link, string ownHost, string keyword) =>
        (link.Message ?? "").Split('?', '#')[0].Split(SEPARATOR).Where(static segment => !string.IsNullOrWhiteSpace(segment)).ToArray() is [var first, var code, ..]
        && (link.Prefix.Equals(ownHost, StringComparison.OrdinalIgnoreCase) || first.Equals(keyword, StringComparison.OrdinalIgnoreCase))
            ? code
            : null;

    protected abstract void OnLinkArrived(ILink link);

    protected override void OnDispose()
    {
        _trigger.Invoke();
        base.OnDispose();
    }
}
