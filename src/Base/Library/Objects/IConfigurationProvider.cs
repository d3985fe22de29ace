namespace Orvane.Library;

/// <summary>Hands out the configuration record of any feature by its type.</summary>
public interface IConfigurationProvider
{
    T CreateConfig<T>() where T : IConfig;

    IConfig CreateConfig(Type type);
}
