namespace Orvane.Services;

/// <summary>A button that a gameplay adds to the bar below a finished art.</summary>
public interface INavigationOption
{
    string OptionId { get; }
    string LocalizationKey { get; }
    string IconResourceKey { get; }
    Func<Task> Execute { get; }
}

/// <inheritdoc cref="INavigationOption"/>
public sealed class NavigationOption(string optionId, string localizationKey, string iconResourceKey, Func<Task> execute) : INavigationOption
{
    public string OptionId => optionId;
    public string LocalizationKey => localizationKey;
    public string IconResourceKey => iconResourceKey;
    public Func<Task> Execute { get; } = execute ?? throw new ArgumentNullException(nameof(execute));
}

/// <summary>A service of the gameplays that have buttons to add.</summary>
public interface IExtraNavigationOptionsProvider
{
    Task<IReadOnlyList<INavigationOption>> GetOptions();
}

/// <summary>What the bar shows of an option.</summary>
public readonly record struct ExtraOptionDescriptor(string OptionId, string LocalizationKey, string IconResourceKey);
