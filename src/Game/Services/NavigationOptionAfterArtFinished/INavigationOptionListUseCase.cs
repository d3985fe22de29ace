using Orvane.Engine;

namespace Orvane.Services;

/// <summary>The bar with what to do after an art is finished.</summary>
public interface INavigationOptionListUseCase : IDisposable
{
    void Initialize(Node spawnPoint, IShareTextureProvider shareTextureProvider);

    /// <summary>Ends when the player goes on; at once when there is no next art to go to.</summary>
    Task ShowOptionList(bool hideNextButton);
}
