namespace Orvane.Services;

public static class AdapterTypesProvider
{
    public static IReadOnlyList<AnalyticAdaptersType> All { get; } = Enum.GetValues<AnalyticAdaptersType>();
}

public static class AdaptersProvider
{
    /// <summary>The sinks of those types, in the order of the map.</summary>
    public static IEnumerable<IAnalyticsAdapter> GetAdaptersBaseOnTypes(
        OrderedDictionary<AnalyticAdaptersType, IAnalyticsAdapter> adaptersWithTypes, IReadOnlyList<AnalyticAdaptersType> types) =>
        adaptersWithTypes.Where(pair => types.Contains(pair.Key)).Select(pair => pair.Value);
}
