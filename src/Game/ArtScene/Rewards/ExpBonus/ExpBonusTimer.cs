using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene.ExpBonus;

/// <summary>Writes the time that is left, once a second.</summary>
public sealed class ExpBonusTimer : OrvaneSceneObject
{
    [Field] private string textPrefix = "";
    [Field] private Text timeCounter = null!;
    [Field] private bool useButtonFormat;
    private IClock? _clock;
    private DateTime _endDate;
    private TimeFormatProvider _timeFormatProvider = null!;

    public void Run(DateTime endDate, IClock clock)
    {
        (_timeFormatProvider, _clock) = (new TimeFormatProvider(textPrefix), clock);
        RefreshEndDate(endDate);
    }

    public void Stop()
    {
        Async.CancelAll();
        _clock = null;
    }

    public void RefreshEndDate(DateTime endDate)
    {
        _endDate = endDate;
        if (_clock is null) return;

        Async.CancelAll();
        Async.Run(CountDown);
    }

    private async Task CountDown()
    {
        while (true)
        {
            var left = TimeSpan.FromTicks(Math.Max((_endDate - _clock!.UtcTime).Ticks, 0));
            timeCounter.Content = useButtonFormat ? _timeFormatProvider.GetTimeButtonFormat(left) : _timeFormatProvider.GetTimeRegularFormat(left);
            if (left == TimeSpan.Zero) return;

            await Async.Delay(1);
        }
    }
}

/// <param name="prefixTerm">Of what stands before the time; may be empty.</param>
public sealed class TimeFormatProvider(string prefixTerm)
{
    private readonly string _translatedText = prefixTerm.Length > 0 ? Terms.Translate(prefixTerm) : "";

    public string GetTimeRegularFormat(TimeSpan timeLeft) => Format(timeLeft, timeLeft.TotalHours >= 1 ? @"h\h\ mm\m" : @"mm\m\ ss\s");

    public string GetTimeButtonFormat(TimeSpan timeLeft) => Format(timeLeft, timeLeft.TotalMinutes switch
    {
        >= 60 => @"h\h\ m\m",
        > 3 => @"m\m",
        >= 1 => @"m\m\ ss\s",
        _ => @"s\s",
    });

    private string Format(TimeSpan time, string format) => $"{_translatedText} {time.ToString(format)}".TrimStart();
}

public static class SimpleTimeFormatProvider
{
    public static string GetTimeFormatted(TimeSpan time) => time.ToString(time.Hours < 1 ? @"mm\m" : time.Minutes < 1 ? @"h\h" : @"h\h\ mm\m");
}
