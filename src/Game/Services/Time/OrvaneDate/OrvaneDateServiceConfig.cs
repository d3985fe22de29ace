/*
 * Decides whether the application's date may be moved, and by how many minutes. CreateConfig reads
 * both answers through Resolve, which turns a failure into a default marked as a fallback.
 * GetConfig and CheckConfigResolveAsExpected only look at the two stored results, so CreateConfig
 * has to run before them.
 */
using Orvane.Configuration;

namespace Orvane.Services;

/// <summary>By how much a developer has moved the date of the application.</summary>
public readonly record struct OrvaneDateServiceConfig(bool OverrideEnable, TimeSpan OverrideValue) : IConfig;

public sealed class OrvaneDateOffsetIsEnable(ISpecificConfiguratorProviders providers, IConfiguratorEventsListener listener)
    : ConfigGenerator(providers)
{
    private const string Key = "timeOffset";

    private GenericConfigurationResult<bool> isEnabled;
    private GenericConfigurationResult<TimeSpan> offset;

    public override void CreateConfig()
    {
        isEnabled = Resolve(() =>
        {
            var minutes = DeveloperValues.GetInt(Key);
            // Zero minutes count like no value. In the editor and in a system test the offset is
            // on even then, with a shift of zero, which sends OrvaneDate to its file.
            var enable = Platform.IsEditor || minutes is not (null or 0) || Platform.IsStandaloneSystemTest;
            OVL.Debug($"Orvane offset enable: {enable}, is offset from developer message:"
                + $" {minutes is not null}, is editor: {Platform.IsEditor}, is system test {Platform.IsStandaloneSystemTest}");
            return enable;
        });
        offset = Resolve(() =>
        {
            // A value of 90 gives 01:30:00, and a negative one moves the date back.
            var shift = TimeSpan.FromMinutes(DeveloperValues.GetInt(Key) ?? 0);
            OVL.Debug($"Orvane offset: {shift}");
            return shift;
        });
    }

    public override IConfig GetConfig() =>
        new OrvaneDateServiceConfig(isEnabled.Value, isEnabled.Value ? offset.Value : TimeSpan.Zero);

    public override bool CheckConfigResolveAsExpected() => !isEnabled.IsFallbackValue && !offset.IsFallbackValue;

    private GenericConfigurationResult<T> Resolve<T>(Func<T> read) where T : struct
    {
        try
        {
            return new(read(), false);
        }
        catch (Exception failure)
        {
            OVL.Fatal(failure);
            listener.OnDefaultValuesUsed(Key);
            // T is a struct, so the default can be used as it is: switched off, or a shift of
            // zero.
            return new(default, true);
        }
    }
}
