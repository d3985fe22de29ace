/*
 * Turns a downloaded text into the CSV table, undoing one layer per step with the key and file
 * name from the settings. A failing layer throws, and LocalizationUpdater catches it.
 */
using System.Text;
using Orvane.Configuration;

namespace Orvane.Toolkit;

/// <summary>Reads the table out of a downloaded file: Base64, enciphered, zipped.</summary>
public class LocalizationUnpacker(LocalizationDB settings)
{
    public string GetLocalization(string responseText) => GetLocalizationCSV(DecryptFile(responseText));

    public byte[] DecryptFile(string responseText) =>
        AesCbcEncryption.Decrypt_IV_CT_ToBytes(Convert.FromBase64String(responseText), Encoding.UTF8.GetBytes(settings.aesKey));

    /// <summary>
    /// Carriage returns are removed, so "\r\n" becomes "\n".
    /// </summary>
    public string GetLocalizationCSV(byte[] archive) =>
        Zip.UnArchive(archive, settings.csvName)?.Replace("\r", "") ?? throw new InvalidDataException($"The archive has no '{settings.csvName}'.");
}
