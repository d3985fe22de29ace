/*
 * Covers the way data reaches storage: zip archives, AES encryption, Base64, encoded and plain
 * files, cleaning of the data folder, and small path, stream and size helpers. Recorded constants
 * check that existing data stays readable, and round trips check that writing and reading agree.
 * An encoded file joins these layers, so the tests of the single layers help to locate a failure
 * in it. File tests work below PersistentData.Folder while the headless host of the test is alive.
 */
using System.Security.Cryptography;
using System.Text;
using Orvane.Engine;

namespace Orvane.Game.Tests.Commons;

public sealed class StorageTests : IDisposable
{
    /// <summary>
    /// Sixteen ASCII characters give sixteen bytes, a valid AES key length.
    /// </summary>
    private static readonly byte[] Key = Encoding.UTF8.GetBytes("0123456789abcdef");

    private readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Three of its letters take two bytes in UTF-8, so the 15 characters become 18 bytes and a
    /// wrong encoding or a length counted in characters shows up.
    /// </summary>
    private const string Text = """{"name":"Żółw"}""";

    // Written by other programs with the same forms: files, the cloud and other machines hold them.
    private const string Zipped =
        "UEsDBBQAAAAIAORwZVoIONuwFAAAABIAAAAKAAAAemlwcGVkLnR4dKtWykvMTVWyUjq6+/Dmo03lSrUAUEsBAhQDFAAAAAgA5HBlWgg427AUAAAAEgAA" +
        "AAoAAAAAAAAAAAAAAIABAAAAAHppcHBlZC50eHRQSwUGAAAAAAEAAQA4AAAAPAAAAAAA";
    private const string ZippedTogether =
        "UEsDBBQAAAAIAORwZVqSQsy2BAAAAAIAAAABAAAAYWNkAgBQSwMEFAAAAAgA5HBlWgg427AUAAAAEgAAAAMAAABiL2OrVspLzE1VslI6uvvw5qNN5Uq1" +
        "AFBLAQIUAxQAAAAIAORwZVqSQsy2BAAAAAIAAAABAAAAAAAAAAAAAACAAQAAAABhUEsBAhQDFAAAAAgA5HBlWgg427AUAAAAEgAAAAMAAAAAAAAAAAAA" +
        "AIABIwAAAGIvY1BLBQYAAAAAAgACAGAAAABYAAAAAAA=";
    private const string EncryptedText = "AAECAwQFBgcICQoLDA0ODwzyCiY3rQklIb3E/MCU+DNBpAUp1okmWzj31drNmSwn";
    private const string EncryptedBytes = "AAECAwQFBgcICQoLDA0ODwzyCiY3rQklIb3E/MCU+DODtL6Ze48ZT33w2w7C/tcu";
    private const string EncodedFile =
        "AAECAwQFBgcICQoLDA0OD2n5ZRCVoPYaQKLQIJ4vFEh4GTpEr2lLmdZ9SXLlyvlc+jaqrwKq9cIVG0mMzpW3jT4ALmiGV9ghcPAURCehXeNxP1AthWpx" +
        "kbvor3JYltlfABrJL+r92TA4eJIZOSBUFD8yzJK2xQDm6TBAx6dIKQskI6v9auw7T+LU4xFmos6XnOeQka4b4xVuaTyRCYa4cw==";

    [Fact]
    public void Forms_of_other_programs_are_read()
    {
        Assert.Equal(Text, Zip.UnArchive(Base64.DecodeToBytes(Zipped)));
        // The result is keyed by the full entry name, folder included.
        var entries = MultiEntriesZipper.Unzip(new MemoryStream(Base64.DecodeToBytes(ZippedTogether)), ["a", "b/c"]);
        Assert.Equal([1, 2], entries["a"].ToBytes());
        Assert.Equal(Text.ToBytes(), entries["b/c"].ToBytes());
        Assert.Equal(Text, AesCbcEncryption.Decrypt_IV_CT_B64(EncryptedText, Key));
        // The byte form returns its padding, since it can't tell zeros of the data from added
        // ones: 18 bytes plus 14 zeros fill two blocks of 16. The text form above returns the text
        // without them.
        Assert.Equal([.. Text.ToBytes(), .. new byte[14]], AesCbcEncryption.Decrypt_IV_CT_ToBytes(Base64.DecodeToBytes(EncryptedBytes), Key));

        // Written directly into the data folder, so that Load has to cope with bytes that Save
        // didn't produce.
        File.WriteAllBytes(Path.Combine(PersistentData.Folder, "recorded"), Base64.DecodeToBytes(EncodedFile));
        Assert.Equal(Text, new EncodedTextFileAccess("recorded", Key).Load());
    }

    /// <summary>
    /// The empty text and a text ending in a zero character are the cases in which trimming or an
    /// emptiness check would lose data.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("Żółta łódź\n\0")]
    public void A_zipped_text_comes_back(string text) => Assert.Equal(text, Zip.UnArchive(Zip.Archive(text, "a.json"), "a.json"));

    [Fact]
    public void Archives_hold_several_entries()
    {
        var zipped = new MemoryStream(MultiEntriesZipper.Zip([new ZipEntry("a", [1, 2]), new ZipEntry("b", [])]));
        // The last argument names entries that may be missing: "c" then yields null. Without it
        // the same request throws, as checked below on the same stream, which the first reading
        // must leave usable.
        var entries = MultiEntriesZipper.Unzip(zipped, ["b", "a", "c"], ["c"]);
        Assert.Equal([1, 2], entries["a"].ToBytes());
        Assert.Null(entries["c"]);
        Assert.Equal("c doesn't exist in zip file!",
            Assert.Throws<ArgumentException>(() => MultiEntriesZipper.Unzip(zipped, ["c"])).Message);
        Assert.Null(Zip.UnArchive(zipped.ToArray(), "c"));
    }

    [Fact]
    public void Encrypted_forms_have_their_lengths()
    {
        var text = AesCbcEncryption.Encrypt_IV_CT_B64("hello", Key);
        // The 16 bytes of the initialization vector come first, followed by one block for the five
        // letters.
        Assert.Equal(32, Convert.FromBase64String(text).Length);
        // A new vector is chosen for each call, so equal texts give different results. Tests can
        // therefore compare lengths or decrypted data, but not the encrypted form.
        Assert.NotEqual(text, AesCbcEncryption.Encrypt_IV_CT_B64("hello", Key));
        Assert.Equal("hello", new AesDecoder("0123456789abcdef").Decode(text));

        // Data that already fills its blocks gets no extra one: 16 + 32 = 48.
        Assert.Equal(48, AesCbcEncryption.Encrypt_IV_CT_Bytes(new byte[32], Key).Length);
        var bytes = AesCbcEncryption.Encrypt_IV_CT_Bytes([.. Enumerable.Repeat((byte)7, 33)], Key);
        // 33 bytes are filled up to 48, plus 16 for the vector. The 15 zeros that were added come
        // back on decryption.
        Assert.Equal(64, bytes.Length);
        Assert.Equal([.. Enumerable.Repeat((byte)7, 33), .. new byte[15]], AesCbcEncryption.Decrypt_IV_CT_ToBytes(bytes, Key));
    }

    [Fact]
    public void Bad_encryption_input_is_named()
    {
        Assert.Equal("Data", Assert.Throws<ArgumentNullException>(() => AesCbcEncryption.Encrypt_IV_CT_B64("", Key)).ParamName);
        // Sixteen bytes hold a vector and nothing behind it, which counts as missing data. With
        // fifteen not even the vector is complete, and that is a different exception.
        Assert.Equal("Data", Assert.Throws<ArgumentNullException>(() => AesCbcEncryption.Decrypt_IV_CT_ToBytes(new byte[16], Key)).ParamName);
        Assert.Equal("Key", Assert.Throws<ArgumentNullException>(() => AesCbcEncryption.Encrypt_IV_CT_Bytes([1], [])).ParamName);
        Assert.Throws<ArgumentException>(() => AesCbcEncryption.Decrypt_IV_CT_ToBytes(new byte[15], Key));
        // Five bytes are no AES key length. ThrowsAny is used because the platform may throw a
        // class derived from CryptographicException.
        Assert.ThrowsAny<CryptographicException>(() => AesCbcEncryption.Encrypt_IV_CT_B64("a", new byte[5]));
        Assert.Throws<FormatException>(() => Base64.Decode("?"));
    }

    [Fact]
    public void Encoded_files_survive_and_damaged_ones_are_kept_aside()
    {
        // Of all lengths, so that the archive is followed by every number of padding bytes.
        for (var length = 0; length < 40; length++)
        {
            var text = RandomNumberGenerator.GetHexString(length);
            var file = new EncodedTextFileAccess("Cache/values.dat", Key);
            // The Cache folder doesn't exist at first, so Save has to create it; later rounds
            // overwrite the same file with a text of another length.
            file.Save(text);
            Assert.Equal(text, file.Load());
        }

        var other = new EncodedTextFileAccess("Cache/values.dat", Encoding.UTF8.GetBytes("fedcba9876543210"));
        // A wrong key looks the same as a damaged file: Load gives null instead of throwing, and
        // the content is kept under the ".damaged" name.
        Assert.Null(other.Load());
        Assert.True(File.Exists(Path.Combine(PersistentData.Folder, "Cache/values.dat.damaged")));
        other.Delete();
        Assert.False(other.Exists());
        Assert.Null(other.Load());
    }

    [Fact]
    public async Task A_file_that_another_program_holds_for_a_moment_is_not_taken_for_a_damaged_one()
    {
        var file = new EncodedTextFileAccess("Cache/held.dat", Key);
        file.Save(Text);
        // FileShare.None makes other attempts to open the file fail until the task lets go after
        // 200 ms. Load has to outlast that time; giving up early would return null in place of the
        // text.
        var held = new FileStream(Path.Combine(PersistentData.Folder, "Cache/held.dat"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        var letGo = Task.Run(async () =>
        {
            await Task.Delay(200);
            held.Dispose();
        });
        Assert.Equal(Text, file.Load());
        // Waiting for the task brings out an exception from it and makes sure the handle is closed
        // before the host goes.
        await letGo;
    }

    [Fact]
    public void A_plain_file_needs_its_folder()
    {
        var file = new TextFileAccess("note.txt");
        file.Save("ä");
        Assert.Equal("ä", file.Load());
        // Exactly two bytes: UTF-8 without a byte order mark.
        Assert.Equal([0xc3, 0xa4], File.ReadAllBytes(Path.Combine(PersistentData.Folder, "note.txt")));
        // Unlike the encoded form, a plain file doesn't create its folder.
        Assert.Throws<DirectoryNotFoundException>(() => new TextFileAccess("missing/note.txt").Save("a"));
    }

    [Fact]
    public void Clearing_keeps_what_is_listed_at_the_top_and_never_follows_links()
    {
        var outside = Directory.CreateTempSubdirectory().FullName;
        try
        {
            foreach (var name in new[] { "Remote/a", "Old/deep/b", "Kept/inner/c", "top.txt" })
                FileMethods.Write(Path.Combine(PersistentData.Folder, name), "x");
            // A read-only file must not stop the cleaning.
            File.SetAttributes(Path.Combine(PersistentData.Folder, "Old/deep/b"), FileAttributes.ReadOnly);
            FileMethods.Write(Path.Combine(outside, "precious"), "x");
            // One link lies inside a folder and the next at the top, as the two may be deleted in
            // different ways. Following either would remove the file outside.
            Directory.CreateSymbolicLink(Path.Combine(PersistentData.Folder, "Old/link"), outside);
            Directory.CreateSymbolicLink(Path.Combine(PersistentData.Folder, "link"), outside);
            Preferences.SetInt("a", 1);

            var cleaner = new PersistentDataCleaner(deleteDevicePrefs: true);
            cleaner.AddFolderToSkip("Remote");
            cleaner.AddFolderToSkip("Kept/inner");
            cleaner.Clear();

            // "Remote" is kept because it names an entry at the top. "Kept/inner" names a deeper
            // folder and protects nothing, so "Kept" is gone with its content.
            Assert.Equal([Path.Combine(PersistentData.Folder, "Remote")], Directory.GetFileSystemEntries(PersistentData.Folder));
            Assert.True(File.Exists(Path.Combine(outside, "precious")));
            Assert.False(Preferences.Has("a"));
        }
        finally
        {
            // This folder lies outside the data folder, so the test removes it itself, even after
            // a failed assertion.
            Directory.Delete(outside, recursive: true);
        }
    }

    [Fact]
    public void Paths_are_cut_and_joined()
    {
        Assert.Equal("http://a/b", DirectoryMethods.CombineUrl(" http://a// ", "b"));
        // Both kinds of slash separate folders, and the name is cut at its first dot, not its
        // last.
        Assert.Equal("c", DirectoryMethods.GetFileNameFromPath("a\\b/c.d.e", withExtension: false));
        Assert.Equal("name", DirectoryMethods.GetFileNameFromPath("name"));
        // The cut is made at the first dot of the whole path, even when it stands in a folder
        // name.
        Assert.Equal("a", DirectoryMethods.GetPathWithoutExtension("a.b/c"));
        Assert.Equal("a/b", DirectoryMethods.GetDirectoryPath("a/b/c"));
        Assert.Throws<ArgumentException>(() => DirectoryMethods.GetDirectoryPath("a"));
    }

    [Fact]
    public void Streams_are_read_from_where_they_stand_and_closed()
    {
        var stream = new MemoryStream([1, 2, 3, 4]) { Position = 2 };
        // Reading starts at the current position, not at the beginning, and closes the stream; a
        // caller can't use it afterwards.
        Assert.Equal([3, 4], stream.ToBytes());
        Assert.False(stream.CanRead);
        Assert.Empty(new BinaryReader(new MemoryStream()).ReadAllBytes());
        Assert.True(new MemoryStream().IsNullOrEmpty());
        // Two bytes per character, the lower one first: the euro sign U+20AC becomes 0xac, 0x20.
        Assert.Equal([65, 0, 0xac, 0x20], ByteMethods.GetBytes("A€"));
        Assert.Equal((1, "a"), ByteMethods.DeserializeFromBytes<(int, string)>(new MemoryStream(ByteMethods.SerializeToBytes((1, "a")))));
    }

    [Fact]
    public void Sizes_count_in_the_units_of_their_users()
    {
        var path = Path.Combine(PersistentData.Folder, "sized");
        File.WriteAllBytes(path, new byte[2048]);
        Assert.Equal(2, FileMethods.GetFileSizeInKB(path));
        // Files count 1024 bytes to a KB, byte arrays 1000. The argument limits the decimals, but
        // 0 leaves 1.5 unrounded.
        Assert.Equal(1.5f, new byte[1500].GetSizeInKB(0));
        Assert.Equal(1.23f, new byte[1234].GetSizeInKB(2));
        // Each character counts as one byte, so 2500 letters give 2.5, although UTF-8 would need
        // 5000 bytes.
        Assert.Equal(2.5f, new string('é', 2500).GetSizeOnDiskInKBInASCII());
    }
}
