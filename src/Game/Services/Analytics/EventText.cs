namespace Orvane.Services;

/// <summary>The parameters of an event as text.</summary>
public static class EventText
{
    public static Dictionary<string, string> ToTexts(IEnumerable<KeyValuePair<string, object>> parameters) =>
        parameters.ToDictionary(pair => pair.Key, pair => StringMethods.GetReadableString(pair.Value));

    /// <summary>A line for a log.</summary>
    public static string Describe<T>(IEnumerable<KeyValuePair<string, T>> parameters) =>
        string.Join(" | ", parameters.Select(pair => $"{pair.Key}={pair.Value}"));
}
