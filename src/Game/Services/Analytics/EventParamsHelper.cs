/*
 * Lets other code read a finished event map without knowing its keys: it extracts the category and
 * action, turns values into text, and recognises the event of a finished picture.
 */
namespace Orvane.Services;

/// <summary>Reads the map of an event.</summary>
public interface IEventParamsHelper : IDisposable
{
    bool TryToGetCategoryAndAction(IReadOnlyDictionary<string, object> parameters, out string category, out string action);
    Dictionary<string, string> GetStringParameters(IEnumerable<KeyValuePair<string, object>> parameters);
    bool IsEventFinishedUsed(string category, string action);
}

/// <inheritdoc cref="IEventParamsHelper"/>
[AutoRegisterUseCase]
public sealed class EventParamsHelper : OrvaneUseCase, IEventParamsHelper
{
    public bool TryToGetCategoryAndAction(IReadOnlyDictionary<string, object> parameters, out string category, out string action)
    {
        (category, action) = ("", "");
        // The action must be a string, while a category of any type is accepted and formatted as
        // text. On failure both results are empty, never half filled.
        if (!parameters.TryGetValue(EventParametersGenerator.CategoryKey, out var name) || parameters.GetValueOrDefault("action") is not string text)
            return false;

        (category, action) = ($"{name}", text);
        return true;
    }

    /// <summary>
    /// A key that occurs twice in the sequence throws, because the result is a dictionary.
    /// </summary>
    public Dictionary<string, string> GetStringParameters(IEnumerable<KeyValuePair<string, object>> parameters) => EventText.ToTexts(parameters);

    /// <summary>
    /// Both names must match; the same action under another category does not count.
    /// </summary>
    public bool IsEventFinishedUsed(string category, string action) =>
        category == PictureColoring.CategoryName && action == PictureColoring.Finished.ActionName;
}
