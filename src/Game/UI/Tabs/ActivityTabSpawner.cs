using Orvane.MultiMetaGame;
using Orvane.Social;

namespace Orvane.UI;

/// <summary>Makes the component of each kind of tab.</summary>
public sealed class ActivityTabSpawner(ITabSpawner tabSpawner) : OrvaneObject, IActivitySpawner<TabType>
{
    [Inject] private readonly IMultiMetaGame _multiMetaGame = null!;

    public Task<IActivity> Spawn(TabType activity) => activity switch
    {
        TabType.Collections => Spawn<ICollectionTabComponent>(tab => tab.Initialize(tabSpawner)),
        TabType.Vezoder or TabType.VezoderNoCorrection => Spawn<IVezoderTabComponent>(tab => tab.Initialize(tabSpawner, activity)),
        TabType.Daily => Spawn<IDailyTabComponent>(tab => tab.Initialize(tabSpawner)),
        TabType.Home => Spawn<IHomeTabComponent>(tab => tab.Initialize(tabSpawner)),
        TabType.Marowen when _multiMetaGame.IsItTooEarlyForUserJourney() => Spawn<IMarowenTabComponentInactive>(tab => tab.Initialize(tabSpawner)),
        TabType.Marowen => Spawn<IMarowenTabComponent>(tab => tab.Initialize(tabSpawner)),
        TabType.Social => Spawn<ISocialTabComponent>(tab => tab.Initialize(tabSpawner)),
        _ => throw new NotImplementedException($"There is no tab of the type {activity}."),
    };

    private async Task<IActivity> Spawn<T>(Func<T, Task> initialize) where T : class, IActivity
    {
        var component = UsingObjectScope(CreateComponent<T>);
        try
        {
            await Async.WaitFor(initialize(component));
            return component;
        }
        catch
        {
            component.Dispose();
            throw;
        }
    }
}
