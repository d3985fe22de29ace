using Orvane.Engine.Drawing;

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

/// <summary>Loads pictures of which each pixel is a cell.</summary>
public sealed class DiamondTextureResourceLoader : IResourceLoader
{
    public void LoadResourceAsync(ResourceDefinition resourceDefinition, Action<ResourceLoadingResult> onLoaded)
    {
        var path = resourceDefinition.AbsolutePath;
        if (!File.Exists(path))
        {
            onLoaded(new ResourceLoadingResult(false, null, "Failed to load texture from path: " + path));
            return;
        }

        var texture = new Texture(2, 2) { Name = "AsyncDiamond_LoadedTexture", Filter = Filter.Point };
        texture.Load(File.ReadAllBytes(path));
        onLoaded(new ResourceLoadingResult(true, texture));
    }

    public void Cancel(Action onCancelled) => throw new InvalidOperationException("You cannot cancel task in sync loader");
}
