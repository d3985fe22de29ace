using Orvane.Engine;

namespace Orvane.MultiMetaGame;

/// <summary>The list of the sister games; it closes when this is disposed.</summary>
public interface IMultiAppAccessUseCase : IDisposable
{
    Task DisplayAppAccessView(Node parent);
}
