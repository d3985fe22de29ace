using System.Diagnostics.CodeAnalysis;
using Orvane.Engine;

namespace Orvane.Services;

public class OrvaneCloudException(string message) : Exception("OrvaneCloud. " + message);

/// <summary>The player's record as it travels: zipped, and that as Base64. A failure is logged and comes back as a text.</summary>
public class DataPacker
{
    private const string EntryName = "zipped.json";

    public (string? Packed, string Error) Pack(string? data) => Convert(data, Zip, "Data is null or empty", "Zipping exception: ");

    public (string? Data, string Error) Unpack(string? dataAsBase64) => Convert(dataAsBase64, Unzip, "DataAsBase64 is null or empty", "Unzipping exception");

    public (string? Data, string Error) Unpack(byte[]? zippedBytes)
    {
        if (zippedBytes is null or []) return Fail("Zipped bytes are null or empty");

        try
        {
            return (ReadEntry(zippedBytes), "");
        }
        catch (Exception error)
        {
            return Fail("Unzipping exception: " + error.Message);
        }
    }

    /// <summary>Packs beside the frames: a large record takes longer than one.</summary>
    public async Task<(string? Packed, string Error)> PackLater(string? data) => await TryLater(data, Zip) is { } packed ? (packed, "") : Pack(data);

    /// <inheritdoc cref="PackLater"/>
    public async Task<(string? Data, string Error)> UnpackLater(string? dataAsBase64) =>
        await TryLater(dataAsBase64, Unzip) is { } data ? (data, "") : Unpack(dataAsBase64);

    [return: NotNullIfNotNull(nameof(text))]
    public string? Zip(string? text) => text.IsNullOrEmpty() ? text : System.Convert.ToBase64String(Commons.Zip.Archive(text, EntryName));

    [return: NotNullIfNotNull(nameof(text))]
    public string? Unzip(string? text) => text.IsNullOrEmpty() ? text : ReadEntry(System.Convert.FromBase64String(text));

    private static string ReadEntry(byte[] archive) =>
        Commons.Zip.UnArchive(archive, EntryName) ?? throw new InvalidDataException($"The archive holds no '{EntryName}'.");

    // What fails here is done again on the main thread, where it can be logged.
    private static Task<string?> TryLater(string? text, Func<string, string?> convert) => Jobs.Run(() =>
    {
        try
        {
            return text.IsNullOrEmpty() ? null : convert(text);
        }
        catch (Exception)
        {
            return null;
        }
    });

    private static (string?, string) Convert(string? text, Func<string, string?> convert, string whenEmpty, string whenFailed)
    {
        if (text.IsNullOrEmpty()) return Fail(whenEmpty, new OrvaneCloudException(whenEmpty));

        try
        {
            return (convert(text), "");
        }
        catch (Exception error)
        {
            return Fail(whenFailed + error.Message, new Exception(whenFailed + error.Message, error));
        }
    }

    private static (string?, string) Fail(string error, Exception? fatal = null)
    {
        OVL.Error((object)error);
        if (fatal is not null) OVL.Fatal(fatal);
        return (null, error);
    }
}
