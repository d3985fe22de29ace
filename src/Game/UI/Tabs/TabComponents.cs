namespace Orvane.UI;

/// <summary>The entry point of a tab.</summary>
public interface ITabComponent : IActivity
{
    Task Initialize(ITabSpawner tabSpawner);
}

public interface ICollectionTabComponent : ITabComponent;

public interface IDailyTabComponent : ITabComponent;

public interface IHomeTabComponent : ITabComponent;

public interface IVezoderTabComponent : IActivity
{
    Task Initialize(ITabSpawner tabSpawner, TabType tabType);
}
