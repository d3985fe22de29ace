using Orvane.ContentMaker;
using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;

if (args is ["sheet", var game, var file, .. { Length: > 0 } drawings] && GameWriter.Of(game) is { } writer)
{
    ContactSheet.Write(file, writer, drawings.Select(PlannedArt.FromFile));
    return 0;
}

Console.Error.WriteLine("contentmaker sheet GAME FILE.png DRAWING.svg …    shows what a game makes of drawings");
return 1;
