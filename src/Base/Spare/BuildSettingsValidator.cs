using System.Reflection;

namespace Orvane.Commons;

/// <summary>Tells the build pipeline whether any setting has a value that must not reach players.</summary>
public static class BuildSettingsValidator
{
    private static readonly string[] IgnoredProperties = ["DisableStackTraceForDebugAndWarningLogs"];

    public static bool AreUnsafe(BuildSettingsBase settings)
    {
        var areUnsafe = false;
        foreach (var property in settings.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
        {
            var isSetting = property.PropertyType.IsGenericType && property.PropertyType.GetGenericTypeDefinition() == typeof(BuildSetting<>);
            if (isSetting && !IgnoredProperties.Contains(property.Name) && property.GetValue(settings) is ISafeChecker checker)
                areUnsafe |= checker.IsUnsafe;
        }

        return areUnsafe;
    }
}
