namespace Orvane.Gameplays.Jigsaw;

/// <summary>Runs single commands of the autoplayer. A developer puts it below the scene's root, and binds buttons to its methods.</summary>
public sealed class CommandTester : Component
{
    [Field] private int _testedPiece = 1;
    [Field] private float _offset;
    [Field] private Vector2 _topRight;
    [Field] private Vector2 _bottomLeft;
    private AutoplayerCommands commands = null!;

    private PieceID Piece => new(_testedPiece);

    public void Init(AutoplayerCommands autoplayerCommands) => commands = autoplayerCommands;

    public void TestExtraction() => commands.Extract(Piece)();
    public void TestIncorrectDrop() => commands.PlaceIncorrectly(Piece)();
    public void TestCorrectDrop() => commands.PlaceCorrectly(Piece)();
    public void TestScroll() => commands.MoveScroll(_offset)();
    public void TestCamera() => commands.MoveCamera(_bottomLeft, _topRight)();
}
