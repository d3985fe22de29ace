using Orvane.Engine.Drawing;

namespace Orvane.Content;

/// <summary>Makes a texture of a picture's file.</summary>
public interface ITextureLoader
{
    void LoadTextureAsync(string filePath, Action<ResourceLoadingResult> onLoaded);

    /// <summary>The load then ends with this callback in place of a result.</summary>
    void Cancel(Action onCancelled);
}

/// <summary>Loads JPEG pictures beside the frames.</summary>
public sealed class AsyncTextureLoader : ITextureLoader
{
    private readonly AsyncTextureLoadingTrack track = new();

    public void LoadTextureAsync(string filePath, Action<ResourceLoadingResult> onLoaded) =>
        track.Load(filePath, result => onLoaded(new ResourceLoadingResult(result.Success, result.loadedObject, result.ErrorMessage)));

    public void Cancel(Action onCancelled) => track.ScheduleCancel(onCancelled);
}

/// <summary>Has ended when the call returns.</summary>
public abstract class SyncLoader : ITextureLoader
{
    public void LoadTextureAsync(string filePath, Action<ResourceLoadingResult> onLoaded)
    {
        if (!File.Exists(filePath))
        {
            onLoaded(new ResourceLoadingResult(false, null, ExplainMissing(filePath)));
            return;
        }

        var texture = CreateTexture();
        texture.Load(File.ReadAllBytes(filePath));
        onLoaded(new ResourceLoadingResult(true, texture));
    }

    public void Cancel(Action onCancelled) => throw new InvalidOperationException("You cannot cancel task in sync loader");

    protected abstract Texture CreateTexture();

    protected abstract string ExplainMissing(string filePath);
}

/// <summary>Loads pictures of which each pixel is a cell.</summary>
public sealed class AsyncDiamondTextureLoader : SyncLoader
{
    protected override Texture CreateTexture() => new(2, 2) { Name = "AsyncDiamond_LoadedTexture", Filter = Filter.Point };

    protected override string ExplainMissing(string filePath) => "Failed to load texture from path: " + filePath;
}
