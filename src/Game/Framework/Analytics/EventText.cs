namespace Orvane.Framework;

/// <summary>The parameters of an event as text.</summary>
public static class EventText
{
    public static Dictionary<string, string> ToTexts(IEnumerable<KeyValuePair<string, object>> parameters) =>
        parameters.ToDictionary(pair => pair.Key, pair => StringMethods.GetReadableString(pair.Value));

    /// <summary>A line for a log. What one could sign in with is left out.</summary>
    public static string Describe<T>(IEnumerable<KeyValuePair<string, T>> parameters) =>
        string.Join(" | ", parameters.Select(pair => pair.Key is "appSetId" or "googleId" or "token" ? $"{pair.Key}=***" : $"{pair.Key}={pair.Value}"));
}
