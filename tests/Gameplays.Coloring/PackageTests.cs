using System.Text;
using Orvane.Engine;

namespace Orvane.Gameplays.Coloring.Tests;

public class PackageTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Texts_come_back_as_they_were(bool isEnciphered)
    {
        using var host = Start();
        var path = Path.Combine(PersistentData.Folder, "art.bytes");
        string[] texts = ["<svg/>", "", "𝄞 surrogates, ümlauts\n", new string('7', 100_000)];

        ArtCompression.CompressArtAtPath(new ArtCompression.ArtCompressionData(texts[0], texts[1], texts[2], texts[3]), path, isEnciphered);
        using var art = ArtCompression.DecompressArtAtPath(path, isEnciphered);

        Assert.Equal(texts, new[] { art.shapes, art.spots, art.lines, art.metaData }.Select(static text => text.ToString()));
    }

    [Fact]
    public void A_damaged_package_is_refused()
    {
        using var host = Start();
        var path = Path.Combine(PersistentData.Folder, "art.bytes");
        ArtCompression.CompressArtAtPath(new ArtCompression.ArtCompressionData("<svg/>", "<svg/>", "<svg/>", "0:0;1"), path, encyption: true);
        var bytes = File.ReadAllBytes(path);

        Assert.ThrowsAny<SystemException>(() => ZipFile.DecompressFromBytes(bytes[..(bytes.Length / 16 * 8)], decrypt: true));
        Assert.ThrowsAny<SystemException>(() => ZipFile.DecompressFromBytes(bytes, decrypt: false));
        Assert.ThrowsAny<SystemException>(() => ZipFile.DecompressFromBytes(Encoding.ASCII.GetBytes("no package at all"), decrypt: true));
        Assert.ThrowsAny<SystemException>(() => ZipFile.DecompressFromBytes([], decrypt: true));
    }

    private static HeadlessHost Start()
    {
        var host = new HeadlessHost();
        PersistentData.MadeAssets = Path.Combine(PersistentData.Folder, "made");
        Files.Write(Path.Combine(PersistentData.MadeAssets, "DBs", "PackageCipherKey.json"), """{"type": "PackageCipherKey", "key": "0123456789abcdef0123456789abcdef"}""");
        return host;
    }
}
