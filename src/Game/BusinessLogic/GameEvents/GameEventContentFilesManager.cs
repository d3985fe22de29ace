using System.IO.Compression;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

/// <summary>The folders of events. Extraction and validation are about the one that was last asked to be created.</summary>
public interface IGameEventContentFileManager : IDisposable
{
    void CreateDirectory(string contentName);
    bool ExtractZipAndValidateFiles(string contentName, IReadOnlyList<string> fileNames);
    bool ValidateGameEventContent(IReadOnlyList<string> fileNames);
    bool CheckIfContentExists(string contentName);
    Sprite? GetImageFromContent(string contentName, string fileName);
    void DeleteContentForNotExistingEvents(SingleGameEventConfig[] events, Action<string> onDeleting);
}

/// <inheritdoc cref="IGameEventContentFileManager"/>
public sealed class GameEventContentFilesManager(string persistentFolder) : OrvaneObject, IGameEventContentFileManager
{
    public const string FolderName = "GameEvents";

    [Inject] private readonly IClock clock = null!;
    [Inject] private readonly ISpriteProvider spriteProvider = null!;
    private readonly string contentRoot = Path.Combine(persistentFolder, FolderName);
    private string eventFolder = "";

    /// <summary>Names come with the remote values, and none may lead out of its folder.</summary>
    /// <exception cref="ArgumentException">It is no single plain name.</exception>
    public static string Plain(string name) => Files.IsPlainSegment(name) ? name : throw new ArgumentException($"'{name}' is no plain name.");

    public void CreateDirectory(string contentName)
    {
        eventFolder = Path.Combine(contentRoot, Plain(contentName));
        OVL.Debug($"{this} directory path: {eventFolder}");
        if (Directory.Exists(eventFolder)) return;

        try
        {
            var created = Directory.CreateDirectory(eventFolder);
            OVL.Debug($"{this} directory created: {created.FullName}");
        }
        catch (IOException failure)
        {
            OVL.Error("Failed to create directory: " + contentName + ". \nError message: " + failure.Message);
        }
    }

    public bool ExtractZipAndValidateFiles(string contentName, IReadOnlyList<string> fileNames)
    {
        try
        {
            return Extract(contentName) && ValidateGameEventContent(fileNames);
        }
        catch (IOException failure)
        {
            OVL.Error("Failed to extract zip file: " + contentName + ". \nError message: " + failure.Message);
            return false;
        }
    }

    public bool ValidateGameEventContent(IReadOnlyList<string> fileNames)
    {
        if (fileNames.FirstOrDefault(name => !File.Exists(Path.Combine(eventFolder, Plain(name)))) is not { } missing) return true;

        OVL.Info("[GameEventContentFilesManager] File not found: " + missing);
        return false;
    }

    public bool CheckIfContentExists(string contentName) => Files.IsPlainSegment(contentName) && Directory.Exists(Path.Combine(contentRoot, contentName));

    public Sprite? GetImageFromContent(string contentName, string fileName) => Files.IsPlainSegment(contentName) && Files.IsPlainSegment(fileName)
        ? spriteProvider.LoadSprite(Path.Combine(contentRoot, contentName, fileName))
        : null;

    public void DeleteContentForNotExistingEvents(SingleGameEventConfig[] events, Action<string> onDeleting)
    {
        if (!Directory.Exists(contentRoot)) return;

        foreach (var folder in Directory.GetDirectories(contentRoot))
        {
            var name = Path.GetFileName(folder);
            if (Array.Find(events, gameEvent => gameEvent.ContentName == name).EndDate >= clock.LocalTime) continue;

            OVL.Info("[GameEventContentFilesManager] Deleting content: " + name);
            onDeleting(name);
            Files.DeleteFolder(folder);
        }
    }

    private bool Extract(string contentName)
    {
        var archive = eventFolder + ".zip";
        OVL.Debug($"{this} zip file path: {archive}");
        try
        {
            if (File.Exists(archive) && Directory.Exists(eventFolder))
            {
                ExtractWholeFiles(archive);
                OVL.Debug($"{this} zip file extracted: {archive}");
                File.Delete(archive);
                return true;
            }
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException)
        {
            Files.DeleteFolder(eventFolder);
            OVL.Error("Zip file not found: " + contentName + " or file is corrupted. \nError message: " + failure.Message);
        }

        OVL.Debug($"{this} zip file not found: {contentName}");
        return false;
    }

    /// <summary>A file that exists counts as valid ever after, so none may get its name before it is whole.</summary>
    private void ExtractWholeFiles(string archive)
    {
        // What a kill leaves of it is no event's folder, and goes at the next start. Entries that lead out of it are refused.
        var unpacked = eventFolder + ".unpacking";
        try
        {
            ZipFile.ExtractToDirectory(archive, unpacked);
            foreach (var entry in Directory.GetFileSystemEntries(unpacked)) Directory.Move(entry, Path.Combine(eventFolder, Path.GetFileName(entry)));
        }
        finally
        {
            Files.DeleteFolder(unpacked);
        }
    }
}
