namespace Orvane.Services;

/// <summary>A link in the chain that an ad's income, in US dollars, runs through.</summary>
public interface IIncomeLogger
{
    void Log(float income);
}

/// <inheritdoc cref="IIncomeLogger"/>
public interface IIncomeLoggerWithPersonalizedInfo
{
    void Log(float income, bool wasPersonalized);
}

public sealed class ActionIncomeLogger(Action<float> action) : IIncomeLogger
{
    public void Log(float income) => action(income);
}

public sealed class ActionIncomeLoggerWithPersonalizedInfo(Action<float, bool> action) : IIncomeLoggerWithPersonalizedInfo
{
    public void Log(float income, bool wasPersonalized) => action(income, wasPersonalized);
}

public sealed class IncomeLoggerComposite(IReadOnlyList<IIncomeLogger> loggers) : IIncomeLogger
{
    public void Log(float income)
    {
        foreach (var logger in loggers) logger.Log(income);
    }
}

/// <summary>Passes on whole units of its last digit; the rest waits for the next income.</summary>
public sealed class IncomeLoggerWithPrecision(int precisionDigits, IIncomeLoggerWithPersonalizedInfo target) : IIncomeLoggerWithPersonalizedInfo
{
    private readonly PrefsLegacyValue<float> _sumOfRestsAfterFlooring = new("RestAdsRevenue_KEY", 0);

    public void Log(float income, bool wasPersonalized)
    {
        // 32-bit floats on purpose: a hundred times 0.01 is a whole 1 only there.
        var sum = _sumOfRestsAfterFlooring.Value + income;
        var whole = FloatMethods.FloorWithPrecision(sum, precisionDigits);
        _sumOfRestsAfterFlooring.Value = sum - whole;
        if (whole != 0) target.Log(whole, wasPersonalized);
    }
}

/// <summary>Passes on only in the first hours after the installation.</summary>
public sealed class TimeLimitedLogger(int timeLimitInHours, IIncomeLogger logger, IClock clock, Func<DateTime> installTime) : IIncomeLogger
{
    public void Log(float income)
    {
        if (clock.UtcTime < installTime().AddHours(timeLimitInHours)) logger.Log(income);
    }
}
