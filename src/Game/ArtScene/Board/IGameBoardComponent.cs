using Orvane.Engine.Drawing;

namespace Orvane.ArtScene;

/// <summary>The ground that a board game is played on.</summary>
public interface IGameBoardComponent : IDisposable
{
    IGameBoardController Setup(Bounds bounds, Texture? boardTexture);
}

public interface IGameBoardController
{
    void Refresh();
}
