using Orvane.Engine.Drawing;

namespace Orvane.Content.Format;

/// <summary>The catalogue's document, as it was written.</summary>
public sealed class ContentModel
{
    public List<CategoryModel> categories = [];
    public string? welcomePackGalleryID;
}

/// <summary>The kinds of collections; the document names them.</summary>
public enum CategoryType
{
    Normal = 0,
    Event = 1,
    Daily = 2,
    WelcomePack = 3,
    Hidden = 4,
}

/// <summary>A collection of the document.</summary>
public sealed class CategoryModel
{
    public string? id;

    /// <summary>Day, month and year, with points between them.</summary>
    public string? releaseDate;

    public CategoryType type;
    public bool isPremiumOnly;
    public int eventLengthInDays;

    /// <summary>Fills the place of the collection's pictures while they load.</summary>
    public Color loadingColor;

    public List<ArtModel> arts = [];

    public override string ToString() => "Id= " + id;
}

/// <summary>An art of the document.</summary>
public sealed class ArtModel
{
    public string? id;

    /// <summary>The version of the art's package.</summary>
    public int zipFileVersion;

    public int spotsCount;
    public Color loadingColor;

    /// <summary>None when finishing it is worth the usual amount.</summary>
    public int? Exp;

    public ArtLockedType lockedType;

    public override string ToString() => "Id= " + id;
}

/// <summary>Holds the document that was read last.</summary>
public sealed class ContentDB
{
    public ContentModel content = new();

    public void Initialize(ContentModel model) => content = model;
}

/// <summary>Marks the document for tools that edit it.</summary>
public sealed class ContentForEditorAccess;
