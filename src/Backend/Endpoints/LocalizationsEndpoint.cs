using System.IO.Compression;
using System.Security.Cryptography;

namespace Orvane.Backend;

/// <summary>
/// Newer translations: "prod.csv" and "dev.csv" of the folder "localizations", zipped and enciphered. The tag tells
/// a game whether it has the table already.
/// </summary>
internal sealed class LocalizationsEndpoint : IEndpoint
{
    private const string TableName = "localizations.csv";

    /// <summary>Says that the texts which the games have themselves are the newest.</summary>
    private const string NoNewerTable = "\"built-in\"";

    public void Map(WebApplication app, LocalBackendOptions options) =>
        app.MapMethods("/localizations/{set}.dat", ["GET", "HEAD"], async (string set, HttpContext context) =>
        {
            var file = Path.Combine(options.SampleFolder, "localizations", set + ".csv");
            if (set is not ("prod" or "dev") || !File.Exists(file))
            {
                context.Response.Headers.ETag = NoNewerTable;
                if (HttpMethods.IsGet(context.Request.Method)) context.Response.StatusCode = StatusCodes.Status404NotFound;
                return;
            }

            var table = await File.ReadAllBytesAsync(file);
            context.Response.Headers.ETag = $"\"{Convert.ToHexStringLower(SHA256.HashData(table).AsSpan(0, 16))}\"";
            if (HttpMethods.IsGet(context.Request.Method))
                await context.Response.WriteAsync(Ciphers.Encipher(Zip(table), options.Keys["LOCALIZATIONS_KEY"], PaddingMode.Zeros));
        });

    private static byte[] Zip(byte[] table)
    {
        using var memory = new MemoryStream();
        using (var archive = new ZipArchive(memory, ZipArchiveMode.Create, leaveOpen: true))
        using (var entry = archive.CreateEntry(TableName).Open())
        {
            entry.Write(table);
        }

        return memory.ToArray();
    }
}
