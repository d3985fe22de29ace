/*
 * Fixed words from which the names of folders, files and previews can be put together; nothing is
 * computed here. The compiler copies constants into the code that uses them, so assemblies that
 * refer to them must be rebuilt after a change.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>How the files of colour-by-number pictures are called, finished and raw.</summary>
public static class FilesInfoConst
{
    public const string ASSETS_DIRECTORY = "Assets";
    public const string FILES_DIRECTORY = "";
    public const string RAW_FILES_DIRECTORY = "ArtsRaw";
    public const string RAW_FILES_PARENT_DIRECTORY = "Exported";
    /// <summary>
    /// The values of this kind begin with an underscore, so that they can follow a name directly.
    /// </summary>
    public const string THEME_COLOR_PRONOUN = "_themeColor";
    public const string SHAPES_PRONOUN = "_shapes";
    public const string SPOTS_PRONOUN = "_spots";
    public const string LINES_PRONOUN = "_lines";
    public const string METADATA_PRONOUN = "_metadata";
    public const string RASTER_SHAPES_PRONOUN = "_shapesRed";
    public const string PALLETE_PRONOUN = "_palette";
    public const string METADATA_FILE_NAME = "metadata";
    public const string METADATA_EXTENSION = "txt";
    public const string THEME_COLOR_EXTENSION = "txt";
    public const string RASTER_EXTENSION = "png";
    public const string SVG_EXTENSION = "svg";
    public const string PREVIEWS_DIRECTORY = "previews";
    /// <summary>
    /// A pattern for string.Format, without extension: "cat" gives empty_cat.
    /// </summary>
    public const string PREVIEW_EMPTY_FORMAT = "empty_{0}";
    public const string PREVIEW_COLORED_FORMAT = "colored_{0}";
    public const string PREVIEW_MINI_EMPTY_FORMAT = "empty_mini_{0}";
    public const string PREVIEW_MINI_COLORED_FORMAT = "colored_mini_{0}";
    public const string PREVIEW_LINES_FORMAT = "lines_{0}";
    public const string PREVIEW_MINI_LINES_FORMAT = "lines_mini_{0}";
    /// <summary>
    /// Here the name comes first and the extension is included: "cat" gives cat_preview.png.
    /// </summary>
    public const string PREVIEW_PERSISTENT_DATA = "{0}_preview.png";
    public const string PREVIEW_MINI_PERSISTENT_DATA = "{0}_mini_preview.png";
    public const string GALLERY_PREVIEW_FORMAT = "gallery_preview_{0}";
}
