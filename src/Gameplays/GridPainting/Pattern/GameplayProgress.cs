namespace Orvane.Gameplays.GridPainting;

/// <summary>The progress file of an art: a PNG with a pixel for each cell, whose alpha is 0 or the cell's turn from 1 to 180.</summary>
public static class GameplayProgress
{
    private const string PROGRESS_FILE_NAME = "progress.dat";

    public static string GetArtProgressPath(string artID) => Path.Combine(RemoteDataPaths.GetPersistentDataFolderPath(artID), PROGRESS_FILE_NAME);

    public static bool IsProgressDataAvailable(string artId) => ProgressFiles.Exists(GetArtProgressPath(artId));

    public static void SaveContentProgress(Texture texture, string artID) =>
        ProgressFiles.Write((GetArtProgressPath(artID), ImageFile.EncodePngQuickly(texture)));

    /// <summary>None without a file that can be read.</summary>
    public static Texture? GetProgressTexture(string artID, string name = "Diamond_Gameplay_ProgressRead")
    {
        if (ProgressFiles.Read(GetArtProgressPath(artID)) is not { } file) return null;
        // The decoder takes a cut file too, and would show less than the player has done.
        if (file.AsSpan().LastIndexOf("IEND"u8) != file.Length - 8 || !DiamondTextureParser.HasUsableSize(file)) return null;
        if (ImageFile.Decode(file) is not { } image) return null;

        var texture = GetEmptyProgress(image.Width, image.Height);
        texture.Name = name;
        var order = texture.Pixels;
        for (var i = 0; i < order.Length; i++) order[i] = image.Pixels[i * 4 + 3];
        return texture;
    }

    public static Texture GetEmptyProgress(int width, int height) =>
        new(width, height, PixelFormat.Alpha8) { Name = "Diamond_Gameplay_EmptyProgress", Filter = Filter.Point };

    /// <summary>Gives the file a name under which nothing overwrites it.</summary>
    public static string SetAside(string artID)
    {
        var path = GetArtProgressPath(artID);
        var aside = Enumerable.Range(1, int.MaxValue).Select(number => $"{path}.unreadable{number}").First(name => !File.Exists(name));
        if (File.Exists(path)) File.Move(path, aside);
        return aside;
    }
}

public interface IProgressExistUseCase : IDisposable
{
    bool IsAvailable(string artID);
}

[AutoRegisterUseCase]
public sealed class ProgressExistUseCase : OrvaneUseCase, IProgressExistUseCase
{
    public bool IsAvailable(string artID) => GameplayProgress.IsProgressDataAvailable(artID);
}

[AutoRegister]
public sealed class DiamondProgressDataProvider : OrvaneObject, IProgressDataAvailability
{
    [AutoDispose] private readonly IProgressExistUseCase progressExists;

    public DiamondProgressDataProvider() => progressExists = CreateUseCase<IProgressExistUseCase>();

    public bool IsProgressDataAvailable(string artId) => progressExists.IsAvailable(artId);
}
