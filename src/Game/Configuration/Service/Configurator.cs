namespace Orvane.Configuration;

/// <summary>Answers every question for a configuration record. A look-up costs no more than making the record.</summary>
public sealed class Configurator : OrvaneObject, IConfigurator
{
    private readonly IReadOnlyDictionary<Type, IConfigGenerator> configs;

    public Configurator(string orvaneRvBucket, IConfigurationDefinition definition)
    {
        using (definition) configs = definition.GetServiceResolversObjects();
        OrvaneRvBucket = orvaneRvBucket;
    }

    public string OrvaneRvBucket { get; }

    /// <summary>The record; none for the few records that only some builds have.</summary>
    /// <exception cref="MissingConfigurationException">Nobody makes records of this type.</exception>
    public T CreateConfig<T>() where T : IConfig => (T)Find(typeof(T)).GetConfig()!;

    /// <inheritdoc cref="CreateConfig{T}"/>
    public IConfig CreateConfig(Type type) => type.IsAssignableTo(typeof(IConfig))
        ? Find(type).GetConfig()!
        : throw new ArgumentException($"Type must implement {typeof(IConfig).FullName} interface");

    private IConfigGenerator Find(Type type) =>
        configs.TryGetValue(type, out var generator)
            ? generator
            : throw new MissingConfigurationException($"Config of type {type.Name} not found");
}
