/*
 * Asks the hardware for a gyroscope in CreateConfig and keeps the answer, so GetConfig gives the
 * field's default until then.
 */
using Orvane.Domains.Infrastructure.InputCapabilities.Config;
using Orvane.Engine;
using Orvane.Framework.Configuration.Configs;
using Orvane.Framework.Configuration.UseCases;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition.Providers;

public sealed class InputCapabilitiesConfigProvider : IConfigGenerator
{
    private InputCapabilitiesConfig config;

    public void CreateConfig() => config = new(Hardware.HasGyroscope);

    public IConfig GetConfig() => config;

    /// <summary>
    /// There is no fallback in this generator, so it has nothing to report.
    /// </summary>
    public bool CheckConfigResolveAsExpected() => true;
}
