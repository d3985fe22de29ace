using System.Globalization;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>How the console reads what is typed, and shows what is secret.</summary>
public static class ConsoleTexts
{
    /// <summary>What was typed or pasted, without blanks around it and without spaces of no width.</summary>
    public static string Plain(this TextEntry entry) => entry.Value.Replace("\u200B", "", StringComparison.Ordinal).Trim();

    public static int? AsNumber(this TextEntry entry) => int.TryParse(entry.Plain(), CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>Does the work if a whole number was typed, and says so if not.</summary>
    public static void WithNumber(this TextEntry entry, Action<int> work)
    {
        if (entry.AsNumber() is { } number) work(number);
        else entry.GetInParents<DebugConsoleCanvas>()?.GetInChildren<ToastMessageController>()
            ?.PlayToastAnimation($"'{entry.Value}' is not a whole number");
    }

    public static void Show(this TextEntry entry, int number) => entry.Value = number.ToString(CultureInfo.InvariantCulture);

    /// <summary>A comma counts as a point.</summary>
    public static float? AsFraction(string text) =>
        float.TryParse(text.Replace(',', '.'), CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : null;

    public static string Mask(string secret) => secret.Length == 0 ? "" : "••••••••";
}
