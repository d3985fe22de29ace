namespace Orvane.Tests;

/// <summary>For variants that none of the five games is configured for today.</summary>
public sealed class ChangedConfiguration(IConfigurationProvider usual, IConfig changed) : IConfigurationProvider
{
    /// <summary>Holds for all that is made from now on, until the game starts again.</summary>
    public static void Set<T>(Func<T, T> change) where T : IConfig
    {
        var usual = Orl.Get<IConfigurationProvider>()!;
        var changed = new ChangedConfiguration(usual, change(usual.CreateConfig<T>()));
        Orl.Remove(typeof(IConfigurationProvider));
        Orl.AddInterface<IConfigurationProvider>(changed);
    }

    public T CreateConfig<T>() where T : IConfig => (T)CreateConfig(typeof(T));

    public IConfig CreateConfig(Type type) => changed.GetType() == type ? changed : usual.CreateConfig(type);
}
