namespace Orvane.Commons;

/// <summary>A value behind a getter and a setter.</summary>
public class DynamicProperty<T>(Func<T> getFunc, Action<T> setAction)
{
    private readonly Func<T> _getFunc = getFunc;
    private readonly Action<T> _setAction = setAction;

    public T Get() => _getFunc();

    public void Set(T value) => _setAction(value);
}

public interface ISafeChecker
{
    bool IsUnsafe { get; }
}

/// <summary>One setting of a build, with the value that must not reach players.</summary>
public class BuildSetting<T>(string name, Func<T> getter, Action<T> setter, T safeValue, params T[]? additionalSafeValues) : ISafeChecker
{
    private readonly List<T> _safeValues = [safeValue, .. additionalSafeValues ?? []];

    public string Name { get; } = name;
    public DynamicProperty<T> Property { get; } = new(getter, setter);

    /// <summary>Whether the setting has the listed value. Despite the field's name, equality is what raises the flag.</summary>
    public bool IsUnsafe
    {
        get
        {
            var value = Property.Get();
            return _safeValues.TrueForAll(listed => EqualityComparer<T>.Default.Equals(value, listed));
        }
    }
}

/// <summary>The settings of a build, as properties of type <see cref="BuildSetting{T}"/>.</summary>
public abstract class BuildSettingsBase;

/// <summary>Keys under which the build pipeline remembers how far it has come.</summary>
public static class BuildAutomationSessionKeys
{
    public const string PREPARING_FOR_START_BUILDING = "BuildExecutor_PreparingForStartBuilding";
    public const string BUILD_IN_PROGRESS = "BuildExecutor_BuildInProgress";
}
