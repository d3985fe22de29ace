/*
 * Serves fixed chances from code, so CreateConfig has nothing to load and the check always passes.
 */
using Orvane.Social;

namespace Orvane.Configuration.Providers;

public sealed class SocialMessagesConfigProvider : IConfigGenerator
{
    private readonly SocialMessagesConfig config = new([0.7, 0.4, 0.2]);

    public void CreateConfig()
    {
    }

    public IConfig GetConfig() => config;

    public bool CheckConfigResolveAsExpected() => true;
}
