using System.Text;

namespace Orvane.Engine.Tests.Storage;

public class ProtectedStorageTests
{
    [Fact]
    public void Credentials_outlive_the_run_and_no_file_shows_them()
    {
        using var host = new HeadlessHost();
        var folder = PersistentData.Folder;
        ProtectedStorage.Folder = folder;
        Assert.Equal("", ProtectedStorage.Get("key"));
        ProtectedStorage.Set("key", "opens sesame");
        ProtectedStorage.Set("gone", "x");
        ProtectedStorage.Remove("gone");

        ProtectedStorage.Folder = folder;

        Assert.Equal(("opens sesame", ""), (ProtectedStorage.Get("key"), ProtectedStorage.Get("gone")));
        foreach (var file in Directory.GetFiles(folder))
        {
            Assert.DoesNotContain("sesame", Encoding.UTF8.GetString(File.ReadAllBytes(file)));
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }

        // A damaged key costs the credentials, and nothing else.
        File.WriteAllBytes(Path.Combine(folder, "credentials.key"), [1, 2, 3]);
        ProtectedStorage.Folder = folder;
        Assert.Equal("", ProtectedStorage.Get("key"));
        ProtectedStorage.Set("key", "new");
        ProtectedStorage.Folder = folder;
        Assert.Equal("new", ProtectedStorage.Get("key"));
    }
}
