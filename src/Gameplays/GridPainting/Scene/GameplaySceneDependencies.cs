namespace Orvane.Gameplays.GridPainting;

/// <summary>Which art is open. It is told before anything else of the scene is made.</summary>
public interface IGameplaySceneDependencies
{
    /// <summary>The package.</summary>
    string ContentPath { get; }

    string OpenedArtID { get; }
    bool IsArtFinishedBeforeOpened { get; }
    Node ScrollSpawningPoint { get; }

    /// <summary>What is put below it leaves with the scene.</summary>
    Node BoardRoot { get; }

    void Initialize(string contentPath, string artID, bool isArtFinishedBeforeOpened, Node scrollSpawningPoint, Node boardRoot);
}

/// <inheritdoc cref="IGameplaySceneDependencies"/>
[AutoRegister]
[LifetimeScope(LifetimeScope.Scene)]
public sealed class GameplaySceneDependencies : OrvaneObject, IGameplaySceneDependencies
{
    public string ContentPath { get; private set; } = "";
    public string OpenedArtID { get; private set; } = "";
    public bool IsArtFinishedBeforeOpened { get; private set; }
    public Node ScrollSpawningPoint { get; private set; } = null!;
    public Node BoardRoot { get; private set; } = null!;

    public void Initialize(string contentPath, string artID, bool isArtFinishedBeforeOpened, Node scrollSpawningPoint, Node boardRoot)
    {
        (ContentPath, OpenedArtID, IsArtFinishedBeforeOpened) = (contentPath, artID, isArtFinishedBeforeOpened);
        (ScrollSpawningPoint, BoardRoot) = (scrollSpawningPoint, boardRoot);
    }
}
