/*
 * Supplies the base writer with a ready text, unchanged, and the .txt extension; folder and file
 * name go straight to the base.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Writes a text as it is.</summary>
public sealed class FileTextWriter(string textToWrite, string folderName, string fileName) : FileWriter(folderName, fileName)
{
    private const string METADATA_FILE_EXTENSION = ".txt";

    protected override string PrepareText() => textToWrite;

    protected override string GetExtension() => METADATA_FILE_EXTENSION;
}
