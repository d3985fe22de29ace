using Orvane.Engine.Json;

namespace Orvane.Content.Format;

public static class ContentParser
{
    public static ContentModel ParseFromJson(LegacyJsonNode json)
    {
        var model = new ContentModel { welcomePackGalleryID = json.ReadText("welcome_pack_id") };
        foreach (var category in json["categories"].Children)
        {
            if (CategoryParser.ParseFromJson(category) is { } parsed) model.categories.Add(parsed);
            else OVL.Warning((object)"Couldn't parse category from json!");
        }

        return model;
    }

    public static LegacyJsonNode ParseToJSON(ContentModel model)
    {
        var categories = new LegacyJsonArray();
        foreach (var category in model.categories) categories.Add(CategoryParser.ParseToJSON(category));
        return new LegacyJsonObject { ["categories"] = categories, ["welcome_pack_id"] = model.welcomePackGalleryID ?? "" };
    }

    /// <summary>None for a member that is missing.</summary>
    internal static string? ReadText(this LegacyJsonNode json, string key) => json[key] is var member && LegacyJsonNode.IsMissing(member) ? null : member.Value;
}

public static class CategoryParser
{
    /// <summary>None for a collection of a kind that nobody knows.</summary>
    public static CategoryModel? ParseFromJson(LegacyJsonNode json)
    {
        var category = new CategoryModel { id = json.ReadText("id"), releaseDate = json.ReadText("release_date") };
        try
        {
            category.type = ParseCategoryType(json.ReadText("type"));
        }
        catch (Exception exception) when (exception is ArgumentException or OverflowException)
        {
            OVL.Error((object)("Cannot parse CategoryType from json! " + exception));
            return null;
        }

        category.isPremiumOnly = json["is_premium_only"].AsBool;
        category.eventLengthInDays = json["event_length_in_days"].AsInt;
        category.loadingColor = ColorMethods.DeserializeColorFromHtmlString(json.ReadText("loading_color"));
        category.arts.AddRange(json["arts"].Children.Select(ArtParser.ParseFromJson));
        return category;
    }

    /// <exception cref="ArgumentException">There is no such kind.</exception>
    /// <exception cref="OverflowException">The text is a number that no kind can have.</exception>
    public static CategoryType ParseCategoryType(string? text)
    {
        try
        {
            return Enum.Parse<CategoryType>(text!, ignoreCase: true);
        }
        catch (Exception exception)
        {
            OVL.Error((object)$"Cannot parse CategoryType '{text}' to enum CategoryType! {exception}");
            throw;
        }
    }

    public static LegacyJsonNode ParseToJSON(CategoryModel category)
    {
        var json = new LegacyJsonObject
        {
            ["id"] = category.id ?? "",
            ["release_date"] = category.releaseDate ?? "",
            ["type"] = category.type.ToString(),
        };
        json["is_premium_only"].AsBool = category.isPremiumOnly;
        json["event_length_in_days"].AsInt = category.eventLengthInDays;
        json["loading_color"] = category.loadingColor.AsHex();
        if (category.arts.Count > 0) json["arts"] = new LegacyJsonArray();
        foreach (var art in category.arts) json["arts"].Add(ArtParser.ParseToJSON(art));
        return json;
    }
}

public static class ArtParser
{
    public static ArtModel ParseFromJson(LegacyJsonNode json) => new()
    {
        id = json.ReadText("id"),
        zipFileVersion = json["zip_file_version"].AsInt,
        spotsCount = json["spots_count"].AsInt,
        loadingColor = ColorMethods.DeserializeColorFromHtmlString(json.ReadText("loading_color")),
        Exp = json.HasKey("experience") ? json["experience"].AsInt : null,
        lockedType = ArtLockTypeParser.Parse(json.ReadText("lock_type") ?? ""),
    };

    public static LegacyJsonNode ParseToJSON(ArtModel art)
    {
        var json = new LegacyJsonObject { ["id"] = art.id ?? "" };
        json["zip_file_version"].AsInt = art.zipFileVersion;
        json["spots_count"].AsInt = art.spotsCount;
        json["loading_color"] = art.loadingColor.AsHex();
        json["lock_type"] = art.lockedType.ToString();
        if (art.Exp is { } experience) json["experience"].AsInt = experience;
        return json;
    }
}

public static class ArtLockTypeParser
{
    /// <summary>By name or number; a number that nobody knows is kept.</summary>
    public static ArtLockedType Parse(string text) => Enum.TryParse<ArtLockedType>(text, out var type) ? type : ArtLockedType.Dynamic;
}
