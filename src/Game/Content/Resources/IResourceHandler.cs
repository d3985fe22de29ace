namespace Orvane.Content;

/// <summary>A higher one is served first.</summary>
public enum TaskPriority
{
    Low = 30,
    Normal = 50,
    High = 80,
}

/// <summary>A content object that was asked for. Release it once when it is no longer needed.</summary>
public interface IResourceHandler
{
    bool WasReleased { get; }
    IResourceProvisionStateHandler StateHandler { get; }
    void Release();
    void ChangePriority(TaskPriority priority);
}
