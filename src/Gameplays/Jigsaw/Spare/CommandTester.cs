namespace Orvane.Gameplays.Jigsaw;

/// <summary>Runs single commands of the autoplayer. A developer adds it by hand, and binds buttons to its methods.</summary>
public sealed class CommandTester : Component
{
    [Field] private int _testedPiece = 1;
    [Field] private float _offset;
    [Field] private Vector2 _topRight;
    [Field] private Vector2 _bottomLeft;
    private CommandProviders providers = null!;

    private PieceID Piece => new(_testedPiece);

    public void Init(CommandProviders commandProviders) => providers = commandProviders;

    public void TestExtraction() => providers.Extraction.GetCommand(Piece)();
    public void TestIncorrectDrop() => providers.IncorrectDrop.GetCommand(Piece)();
    public void TestCorrectDrop() => providers.CorrectDrop.GetCommand(Piece)();
    public void TestScroll() => providers.Scroll.GetCommand(_offset)();
    public void TestCamera() => providers.Camera.GetCommand(new CameraMoveCommand.Viewport(_bottomLeft, _topRight))();
}

public static class CommandTesterFactory
{
    public static CommandTester Create(UseCaseFactory useCases, ComponentsImplementers components)
    {
        var tester = new Node(nameof(CommandTester)).Add<CommandTester>();
        tester.Init(CommandProviders.ByRecord(components, useCases.CreatePieceExtractedFromScrollToBoard()));
        return tester;
    }
}
