/*
 * Passes cross promotion events on to analytics. Each Report method invokes one event source,
 * whose LogEvent attribute gives the category, the action and the parameter names.
 */
namespace Orvane.Services;

/// <inheritdoc cref="ICrossPromoReporter"/>
[AutoRegister]
public sealed class CrossPromoAnalyticsReporter : OrvaneObject, ICrossPromoReporter
{
    /// <summary>
    /// It has to be a constant, because attribute arguments must be known at compile time.
    /// </summary>
    private const string Category = "CrossPromoOffer";

    [LogEvent(Category, "Displayed", ["offerType", "placement"])]
    public OrvaneEventSource<string, string> OnOfferDisplayed { get; set; } = new();

    [LogEvent(Category, "NoOffersDisplayed", ["placement"])]
    public OrvaneEventSource<string> OnNoOffersDisplayed { get; set; } = new();

    /// <summary>
    /// The names stand in the order of the arguments to Invoke. All three are strings, so the
    /// compiler does not notice a swap.
    /// </summary>
    [LogEvent(Category, "Skipped", ["reason", "artId", "artSource"])]
    public OrvaneEventSource<string, string, string> OnSkipped { get; set; } = new();

    [LogEvent(Category, "UserAction", ["actionType", "artId", "artSource"])]
    public OrvaneEventSource<string, string, string> OnArtUserAction { get; set; } = new();

    /// <summary>
    /// Shares the action "UserAction" with OnArtUserAction; the parameters tell them apart, a
    /// single offer type here against three values for an art.
    /// </summary>
    [LogEvent(Category, "UserAction", ["offerType"])]
    public OrvaneEventSource<string> OnOfferUserAction { get; set; } = new();

    public void ReportOfferDisplayed(string offerType, string placement) => OnOfferDisplayed.Invoke(offerType, placement);

    public void ReportNoOffersDisplayed(string placement) => OnNoOffersDisplayed.Invoke(placement);

    public void ReportSkipped(string reason, string artId, string artSource) => OnSkipped.Invoke(reason, artId, artSource);

    public void ReportArtUserAction(string actionType, string artId, string artSource) => OnArtUserAction.Invoke(actionType, artId, artSource);

    public void ReportOfferUserAction(string offerType) => OnOfferUserAction.Invoke(offerType);
}
