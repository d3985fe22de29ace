namespace Orvane.Content;

/// <summary>Makes an object of a file on the device.</summary>
public interface IResourceLoader
{
    void LoadResourceAsync(ResourceDefinition resourceDefinition, Action<ResourceLoadingResult> onLoaded);

    /// <summary>The load then ends with this callback in place of a result.</summary>
    void Cancel(Action onCancelled);
}

/// <summary>Loads pictures as content resources.</summary>
public abstract class PictureResourceLoader(ITextureLoader loader) : IResourceLoader
{
    public void LoadResourceAsync(ResourceDefinition resourceDefinition, Action<ResourceLoadingResult> onLoaded) =>
        loader.LoadTextureAsync(resourceDefinition.AbsolutePath, onLoaded);

    public void Cancel(Action onCancelled) => loader.Cancel(onCancelled);
}

public sealed class TextureResourceLoader() : PictureResourceLoader(new AsyncTextureLoader());

public sealed class DiamondTextureResourceLoader() : PictureResourceLoader(new AsyncDiamondTextureLoader());

public interface IResourceLoadersPool
{
    IResourceLoader Get();
    void Release(IResourceLoader loader);
}

/// <summary>Has one loader, which one load at a time can use.</summary>
public abstract class SingleLoaderPool(IResourceLoader loader, string loaderName) : IResourceLoadersPool
{
    private int usedCount;

    public IResourceLoader Get()
    {
        if (usedCount != 0) throw new InvalidOperationException($"{GetType().Name}. Get. You try to get {loaderName} loader but it's in use!");

        usedCount = 1;
        return loader;
    }

    public void Release(IResourceLoader released) => usedCount--;
}

public sealed class TextureResourcesLoadersPool() : SingleLoaderPool(new TextureResourceLoader(), "texture");

public sealed class TextFileResourcesLoadersPool() : SingleLoaderPool(new TextFileResourceLoader(), "textFile");

public sealed class DiamondTexturesResourcesLoadersPool() : SingleLoaderPool(new DiamondTextureResourceLoader(), "texture");
