using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Content.Format;

/// <summary>Reads the catalogue's document. What is no such document is an empty catalogue.</summary>
public static class ContentImporter
{
    public static ContentModel Import(string json) => Import(json, ContentParser.ParseFromJson);

    /// <summary>For who writes the document back: none, and not an empty one, unless the text is sound to its last character.</summary>
    public static ContentModel? TryImport(string json)
    {
        try
        {
            System.Text.Json.JsonDocument.Parse(json).Dispose();
            return ContentParser.ParseFromJson(LegacyJsonNode.Parse(json));
        }
        catch (Exception exception)
        {
            OVL.Error((object)("Error occured during Content importing! " + exception.Message));
            return null;
        }
    }

    internal static ContentModel Import(string json, Func<LegacyJsonNode, ContentModel> parse)
    {
        try
        {
            return parse(LegacyJsonNode.Parse(json));
        }
        catch (Exception exception)
        {
            OVL.Error((object)("Error occured during Content importing! " + exception));
            return new ContentModel();
        }
    }
}

/// <summary>Writes the catalogue's document.</summary>
public static class ContentExporter
{
    public static void Export(string fullPath, ContentModel model) => Files.Write(fullPath, ContentParser.ParseToJSON(model).ToString());
}
