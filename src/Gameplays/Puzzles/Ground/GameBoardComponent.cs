using Orvane.ArtScene;

namespace Orvane.Gameplays.Puzzles;

/// <summary>The ground as the board framework knows it, for the block jigsaw.</summary>
[AutoRegisterComponent]
public sealed class GameBoardComponent : OrvaneComponent, IGameBoardComponent, IGameBoardController
{
    [AutoDispose] private IGround? ground;

    public IGameBoardController Setup(Bounds bounds, Texture? boardTexture)
    {
        var sheet = new PlainSheet(boardTexture);
        ground = new GroundBuilder(sheet, sheet).Build(bounds, isPale: true);
        return this;
    }

    public void Refresh() => ground?.Refresh();

    private sealed class PlainSheet(Texture? lines) : ILinesContentDataProvider, IPaperMaskContentDataProvider
    {
        public Texture? GetLinesTexture() => lines;
        public bool HasPaperMaskTexture() => false;
        public Texture GetPaperMaskTexture() => throw new NotSupportedException();
    }
}
