namespace Orvane.Library;

/// <summary>Makes an analytics event of each invocation of the event that the marked property holds.</summary>
[AttributeUsage(AttributeTargets.Property, AllowMultiple = true)]
public abstract class LogAttribute : Attribute
{
    protected LogAttribute(string? category, string? action = null, string? label = null) =>
        (Category, Action, Label) = (category, action, label);

    public bool IsLoggable { get; protected set; } = true;
    public string? Category { get; }
    public string? Action { get; }
    public string? Label { get; }
    public bool HasCategory => !string.IsNullOrEmpty(Category);

    /// <summary>Called after an invocation has been logged.</summary>
    public virtual void WasLogged() { }
}

/// <summary>An analytics event whose parameters are the arguments of the marked event, named in their order.</summary>
public class LogEventAttribute : LogAttribute
{
    public LogEventAttribute(string category, string[]? parametersName = null, string[]? analyticAdapters = null)
        : this(category, null, null, parametersName, analyticAdapters) { }

    public LogEventAttribute(string category, string action, string[]? parametersName = null, string[]? analyticAdapters = null)
        : this(category, action, null, parametersName, analyticAdapters) { }

    public LogEventAttribute(string category, string? action, string? label, string[]? parametersName = null, string[]? analyticAdapters = null)
        : base(category, action, label) => (ParametersName, AnalyticAdapters) = (parametersName, analyticAdapters);

    public string[]? ParametersName { get; }
    public bool HasParametersName => ParametersName is { Length: > 0 };

    /// <summary>The analytics sinks that receive the event; none for the default ones.</summary>
    public string[]? AnalyticAdapters { get; }
}

/// <summary>Logs the first invocation only.</summary>
public class LogEventOneTimeAttribute : LogEventAttribute
{
    public LogEventOneTimeAttribute(string category, string[]? parametersName = null) : base(category, parametersName) { }

    public LogEventOneTimeAttribute(string category, string action, string[]? parametersName = null)
        : base(category, action, parametersName) { }

    public LogEventOneTimeAttribute(string category, string action, string label, string[]? parametersName = null)
        : base(category, action, label, parametersName) { }

    public override void WasLogged() => IsLoggable = false;
}

public sealed class LogExperimentAttribute(string label)
    : LogEventOneTimeAttribute("NaiveExperiments", "Participation", label, ["variationName"]);

public sealed class LogRolloutAttribute(string label)
    : LogEventOneTimeAttribute("Rollouts", "Participation", label, ["isParticipating"]);

/// <summary>A transaction: the first argument is the income, the others are named by the parameter names.</summary>
public class LogTransactionAttribute : LogEventAttribute
{
    public LogTransactionAttribute(string category, string transactionType, string[]? parametersName = null, string[]? analyticAdapters = null)
        : base(category, parametersName, analyticAdapters) => TransactionType = transactionType;

    public LogTransactionAttribute(string category, string action, string transactionType, string[]? parametersName = null, string[]? analyticAdapters = null)
        : base(category, action, parametersName, analyticAdapters) => TransactionType = transactionType;

    public LogTransactionAttribute(string category, string action, string label, string transactionType, string[]? parametersName = null, string[]? analyticAdapters = null)
        : base(category, action, label, parametersName, analyticAdapters) => TransactionType = transactionType;

    public string TransactionType { get; }
}
