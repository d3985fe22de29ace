using Orvane.Engine;

namespace Orvane.Library;

/// <summary>Has a place for the views of others.</summary>
public interface IParentingController
{
    Node GetParent();

    /// <summary>None where nothing can be spawned.</summary>
    Node? SpawnActionChild(Func<Node, Node> spawnAction);
}

/// <summary>Puts its view into another's place.</summary>
public interface IDockingController
{
    void Dock(IParentingController controller);
}
