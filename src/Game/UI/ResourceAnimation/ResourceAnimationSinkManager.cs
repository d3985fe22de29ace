using Orvane.BusinessLogic;

namespace Orvane.UI;

public interface IAnimationSinkProvider
{
    /// <summary>The one that was registered last.</summary>
    Optional<IResourceAnimationSink> GetAnimationSink(ResourceType resourceType);

    Optional<IResourceAnimationSink> GetDefaultAnimationSinkAndClear(ResourceType resourceType);
}

public interface IAnimationSinkRegister
{
    /// <param name="resourceType">What it takes.</param>
    /// <param name="sink">None says that, for now, nothing is to fly.</param>
    void RegisterAnimationSink(ResourceType resourceType, IResourceAnimationSink? sink);

    void UnregisterAnimationSink(ResourceType resourceType, IResourceAnimationSink? sink);
}

/// <summary>Knows, for each kind of gain, the counters that are on the screen.</summary>
public sealed class ResourceAnimationSinkManager : OrvaneObject, IAnimationSinkProvider, IAnimationSinkRegister
{
    private readonly Dictionary<ResourceType, List<IResourceAnimationSink?>> animationSinks = [];
    private readonly DefaultResourceAnimationSink defaultAnimationSink = new();

    public ResourceAnimationSinkManager()
    {
        foreach (var type in Enum.GetValues<ResourceType>()) animationSinks[type] = [defaultAnimationSink];
    }

    public Optional<IResourceAnimationSink> GetAnimationSink(ResourceType resourceType) =>
        animationSinks.GetValueOrDefault(resourceType) is [.., { } sink] ? new(sink) : new();

    public Optional<IResourceAnimationSink> GetDefaultAnimationSinkAndClear(ResourceType resourceType)
    {
        if (animationSinks.TryGetValue(resourceType, out var sinks))
        {
            sinks.RemoveAll(sink => sink is null);
            return sinks is [{ } first, ..] ? new(first) : new();
        }

        OVL.Fatal($"Missing sink for resource type ({resourceType}), for all types should return default sink (first element in collection)");
        return new();
    }

    public void RegisterAnimationSink(ResourceType resourceType, IResourceAnimationSink? sink)
    {
        if (!animationSinks.TryGetValue(resourceType, out var sinks)) animationSinks[resourceType] = sinks = [];
        if (!sinks.Contains(sink)) sinks.Add(sink);
    }

    public void UnregisterAnimationSink(ResourceType resourceType, IResourceAnimationSink? sink)
    {
        if (animationSinks.TryGetValue(resourceType, out var sinks) && sinks.Count > 1) sinks.Remove(sink);
    }
}

[AutoRegister]
public sealed class ResourceAnimationSinkService : OrvaneService<ResourceAnimationSinkManager>
{
    public override Type[] Interfaces { get; } = [typeof(IAnimationSinkProvider), typeof(IAnimationSinkRegister)];

    protected override void OnStart() => Service = new ResourceAnimationSinkManager();
}
