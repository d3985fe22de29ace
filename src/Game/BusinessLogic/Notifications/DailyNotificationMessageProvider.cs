using Orvane.Engine;

namespace Orvane.BusinessLogic;

public readonly record struct NotificationMessage(string Title, string Description);

public interface INotificationMessage
{
    NotificationMessage GetNotificationMessage(DateTime date);
}

/// <summary>A day may have a description of its own: a term whose key ends in its date, as in daily_desc_05_03_2026.</summary>
public sealed class DailyNotificationMessageProvider : INotificationMessage
{
    private const string Folder = "Notifications";
    private const string Generic = "generic";

    public NotificationMessage GetNotificationMessage(DateTime date)
    {
        var own = Translate($"daily_desc_{FormattableString.Invariant($"{date:dd_MM_yyyy}")}");
        return new(Translate($"daily_title_{Generic}"), own.Length > 0 ? own : Translate($"daily_desc_{Generic}"));
    }

    private static string Translate(string name) => Terms.TryTranslate($"{Folder}/{name}", out var text) ? text : "";
}
