using Orvane.Configuration;

namespace Orvane.Content;

public interface IPreviewProvidersFactory
{
    /// <returns>A new one, which the caller disposes.</returns>
    IArtPreviewProvider GetPreviewProvider(IPlayableContentItem art);
}

/// <summary>Answered by diamond painting and by cross-stitch, whose previews are made of their own materials.</summary>
public interface IGridPreviewProviderUseCase : IDisposable
{
    IArtPreviewProvider Create(IPlayableContentItem art);
}

/// <summary>Hands out the previews that fit the game.</summary>
[AutoRegister]
public class PreviewProvidersFactory : OrvaneObject, IPreviewProvidersFactory
{
    private readonly GameplayType _gameplayType = Configuration.Sku.RunningGame.Type;

    public IArtPreviewProvider GetPreviewProvider(IPlayableContentItem art) => _gameplayType switch
    {
        GameplayType.Dummy or GameplayType.Coloring => new ColoringPreview.ArtPreviewProvider(art, RemoteDataPaths.GetPersistentArtPreviewPath(art.Id)),
        GameplayType.Jigsaw or GameplayType.BlockJigsaw => new JigsawPreview.ArtPreviewProvider(art),
        GameplayType.DiamondPainting or GameplayType.CrossStitch => GetGridProvider(art),
        _ => throw new PlatformNotSupportedException($"Not supported gameplay type {_gameplayType}"),
    };

    private IArtPreviewProvider GetGridProvider(IPlayableContentItem art)
    {
        using var useCase = CreateUseCase<IGridPreviewProviderUseCase>();
        return useCase.Create(art);
    }
}
