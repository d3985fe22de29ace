namespace Orvane.Content;

/// <param name="Result">None without success.</param>
public sealed record ArtPreviewLoadResult(bool Success, ArtPreviewSetup? Result, string ErrorMessage);

/// <summary>Given out for a preview while its picture loads in the background.</summary>
public class AsyncLoadingResourceHandler : IResourceHandler
{
    private readonly SimpleResourceProvisionStateHandler stateHandler = new();

    public AsyncLoadingResourceHandler() => stateHandler.SetState(ResourceProvisionTaskState.Downloading);

    public bool WasReleased { get; private set; }

    public IResourceProvisionStateHandler StateHandler => stateHandler;

    public void SetFinished() => stateHandler.SetState(ResourceProvisionTaskState.Finished);

    public void SetFailed() => stateHandler.SetState(ResourceProvisionTaskState.DownloadFailed);

    public void Release()
    {
        if (WasReleased) return;

        WasReleased = true;
        stateHandler.SetState(ResourceProvisionTaskState.Cancelled);
    }

    /// <summary>The picture is on its way already.</summary>
    public void ChangePriority(TaskPriority priority) { }
}
