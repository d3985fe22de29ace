namespace Orvane.Content;

/// <summary>Has ended when the call returns, so that only a load that is just about to begin can be cancelled.</summary>
public sealed class TextFileResourceLoader : IResourceLoader
{
    private Action? onCancelled;

    public void LoadResourceAsync(ResourceDefinition resourceDefinition, Action<ResourceLoadingResult> onLoaded)
    {
        if (onCancelled is { } cancelled)
        {
            onCancelled = null;
            cancelled();
        }
        else onLoaded(Load(resourceDefinition.AbsolutePath));
    }

    public void Cancel(Action onEnded) => onCancelled = onEnded;

    private static ResourceLoadingResult Load(string path)
    {
        if (!File.Exists(path)) return new ResourceLoadingResult(false, null, "File doesn't exists at path: " + path);

        try
        {
            return new ResourceLoadingResult(true, File.ReadAllText(path));
        }
        catch (Exception exception)
        {
            var message = "Failed to read file at path: " + path;
            OVL.Error((object)("TextFileResourceLoader. " + message));
            OVL.Fatal(exception);
            return new ResourceLoadingResult(false, null, message);
        }
    }
}
