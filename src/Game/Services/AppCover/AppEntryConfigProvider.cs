/*
 * Switches splash entry management on except in the editor, asking Platform at each call.
 */
using Orvane.Services;

namespace Orvane.Configuration.Providers;

public sealed class AppEntryConfigProvider(ISpecificConfiguratorProviders providers) : ConfigGenerator(providers)
{
    public override IConfig GetConfig() => new AppEntryConfig(!Platform.IsEditor);
}
