using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>The ready-made objects of an open gameplay scene.</summary>
public interface IGameResources
{
    /// <summary>The first one that has such a component; none when there is none.</summary>
    T? Load<T>() where T : class;

    /// <summary>The first one of that name that has such a component.</summary>
    T? Load<T>(string name) where T : class;
}

/// <inheritdoc cref="IGameResources"/>
public class GameResources : OrvaneSceneObject, IGameResources
{
    [Field] private List<Node> resources = [];

    public T? Load<T>() where T : class => Find<T>(resources);

    public T? Load<T>(string name) where T : class => Find<T>(resources.Where(resource => resource.Name == name));

    private static T? Find<T>(IEnumerable<Node> nodes) where T : class =>
        nodes.Select(node => node.Get<T>()).FirstOrDefault(component => component is not null);
}

[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public class GameResourcesService : OrvaneService<IGameResources>
{
    private const string NodeName = "GameResources";

    public override Type[] Interfaces { get; } = [typeof(IGameResources)];

    protected override void OnStart() => Service = Node.FindByName(NodeName)?.Get<GameResources>()
        ?? throw new InvalidOperationException($"The open scene has no '{NodeName}'.");
}
