namespace Orvane.Configuration;

/// <summary>Hears how the configuration records came by their values.</summary>
public interface IConfiguratorEventsListener
{
    void OnDefaultValuesUsed(string key);

    void OnExpectedResolved();
}
