using System.Text;
using Orvane.Content;

namespace Orvane.Gameplays.Coloring;

/// <summary>Writes one text of a converted picture below the folder of the content tools.</summary>
public abstract class FileWriter(string folderName, string fileName)
{
    public static string ConvertedSVGsFolderPath => FilesInfo.ResourcesPath;
    public string ConvertedFileFolderPath => Path.Combine(ConvertedSVGsFolderPath, folderName);
    public string ConvertedFilePath => Path.Combine(ConvertedFileFolderPath, fileName + GetExtension());

    public void WriteToFile()
    {
        var text = PrepareText();
        PrepareFolders();
        Files.Write(ConvertedFilePath, text);
    }

    public void PrepareFolders() => Directory.CreateDirectory(ConvertedFileFolderPath);

    public string GetTextToWrite() => PrepareText();

    protected abstract string PrepareText();

    protected abstract string GetExtension();
}

/// <summary>Writes a document with its links, flat: groups go, and so does all that the game would not draw.</summary>
public sealed class SVGWriter(SVGParser svgParser, string folderName, string fileName) : FileWriter(folderName, fileName)
{
    private const string SVG_EXTENSION = ".txt";

    private static readonly SVGNodeName[] SUPPORTED_SVG_NODE_TYPES = [SVGNodeName.Path, SVGNodeName.Polygon, SVGNodeName.Line, SVGNodeName.PolyLine];

    protected override string PrepareText()
    {
        var text = new StringBuilder();
        foreach (var node in svgParser.Nodes)
        {
            if (node.Name is SVGNodeName.SVG or SVGNodeName.Style) text.Append(node);
            else if (!SUPPORTED_SVG_NODE_TYPES.Contains(node.Name)) Log.Warning("Not needed node will be not saved: " + node.Tag);
            // A closing tag has no attributes and is dropped, so each element has to close itself.
            else if (node.Attributes.Count > 3 && !IsLoneBorder(node.Attributes)) text.Append(node with { Kind = SVGNodeKind.Single });
        }

        return text.ToString();
    }

    protected override string GetExtension() => SVG_EXTENSION;

    private static bool IsLoneBorder(AttributeList attributes) =>
        attributes.Has(SVGObject.CONNECTED_SHAPES) && attributes[SVGObject.CONNECTED_SHAPES].Length == 0;
}
