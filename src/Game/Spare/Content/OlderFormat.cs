/*
 * Reads and writes the older JSON form of the content document and converts a file of that form to
 * the current one. The parsers follow the nesting of the data: the document's hands each category
 * to the next, which hands each art to the last. Import runs through ContentImporter with the
 * older parser passed in, while the older exporter writes its tree straight to a file.
 * ContentConfigUpdater joins the older import to the current export.
 */
using Orvane.Engine;
using Orvane.Engine.Json;

namespace Orvane.Content.Format;

/// <summary>The document as it was before collections had kinds. Only <see cref="ContentConfigUpdater"/> still reads it.</summary>
public static class ContentImporterOld
{
    public static ContentModel Import(string json) => ContentImporter.Import(json, ContentParserOld.ParseFromJson);
}

public static class ContentExporterOld
{
    public static void Export(string fullPath, ContentModel model) => Files.Write(fullPath, ContentParserOld.ParseToJSON(model).ToString());
}

public static class ContentParserOld
{
    public static ContentModel ParseFromJson(LegacyJsonNode json) => new()
    {
        categories = [.. json["categories"].Children.Select(CategoryParserOld.ParseFromJson)],
        welcomePackGalleryID = json.ReadText("welcomePack"),
    };

    public static LegacyJsonNode ParseToJSON(ContentModel model)
    {
        var categories = new LegacyJsonArray();
        foreach (var category in model.categories) categories.Add(CategoryParserOld.ParseToJSON(category));
        // A null id becomes an empty string, so the key is written in either case.
        return new LegacyJsonObject { ["categories"] = categories, ["welcomePack"] = model.welcomePackGalleryID ?? "" };
    }
}

public static class CategoryParserOld
{
    /// <summary>
    /// The older form has only a flag for the kind: true gives Event and false gives Normal.
    /// </summary>
    public static CategoryModel ParseFromJson(LegacyJsonNode json) => new()
    {
        id = json.ReadText("id"),
        releaseDate = json.ReadText("releaseDate"),
        type = json["isForEvent"].AsBool ? CategoryType.Event : CategoryType.Normal,
        isPremiumOnly = json["isPremiumOnly"].AsBool,
        eventLengthInDays = json["eventLengthInDays"].AsInt,
        arts = [.. json["arts"].Children.Select(ArtParserOld.ParseFromJson)],
    };

    public static LegacyJsonNode ParseToJSON(CategoryModel category)
    {
        var json = new LegacyJsonObject { ["id"] = category.id ?? "", ["releaseDate"] = category.releaseDate ?? "" };
        // Any type but Event is written as false and so comes back as Normal. The key isn't in the
        // object yet; setting it through AsBool counts on the indexer to add it, as do the lines
        // below.
        json["isForEvent"].AsBool = category.type == CategoryType.Event;
        json["isPremiumOnly"].AsBool = category.isPremiumOnly;
        json["eventLengthInDays"].AsInt = category.eventLengthInDays;
        // A category without arts gets no "arts" key. The loop below needs the array only when it
        // has something to add.
        if (category.arts.Count > 0) json["arts"] = new LegacyJsonArray();
        foreach (var art in category.arts) json["arts"].Add(ArtParserOld.ParseToJSON(art));
        return json;
    }
}

public static class ArtParserOld
{
    public static ArtModel ParseFromJson(LegacyJsonNode json) => new()
    {
        id = json.ReadText("id"), zipFileVersion = json["zipFileVersion"].AsInt, spotsCount = json["spotsCount"].AsInt,
    };

    public static LegacyJsonNode ParseToJSON(ArtModel art)
    {
        var json = new LegacyJsonObject { ["id"] = art.id ?? "" };
        json["zipFileVersion"].AsInt = art.zipFileVersion;
        json["spotsCount"].AsInt = art.spotsCount;
        return json;
    }
}

/// <summary>A tool of the makers that brings a document of the older form into today's.</summary>
public class ContentConfigUpdater : Behaviour
{
    private const string Extension = ".json";

    [Field] private string oldFileName = "";
    [Field] private string newFileName = "";

    /// <summary>
    /// The older file is read and parsed before Export is called, so an exception in either step
    /// leaves the new file unwritten. Both names are given without their extension: "content"
    /// becomes "content.json".
    /// </summary>
    public void UpdateFile() => ContentExporter.Export(
        GetLocalContentFilePath(newFileName + Extension),
        ContentImporterOld.Import(File.ReadAllText(GetLocalContentFilePath(oldFileName + Extension))));

    public static string GetLocalContentFilePath(string fileName) => Path.Combine(PersistentData.AppData, "Resources", "Remote", fileName);
}
