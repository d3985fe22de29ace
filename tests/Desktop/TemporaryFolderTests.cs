using Orvane.Engine;

namespace Orvane.Desktop.Tests;

public sealed class TemporaryFolderTests
{
    [Fact]
    public void A_later_start_removes_the_folder_of_a_run_that_was_killed_and_no_other()
    {
        var (running, killed) = (TemporaryFolder.Make(), Directory.CreateTempSubdirectory("orvane-run-").FullName);
        Files.Write(Path.Combine(killed, "keys", "env-key"), "secret");
        // From here on any start of the program on this machine may remove it.
        File.WriteAllText(Path.Combine(killed, "running"), "");

        TemporaryFolder.RemoveLeftOver();

        // Another start may be in the middle of it.
        Assert.True(SpinWait.SpinUntil(() => !Directory.Exists(killed), TimeSpan.FromMinutes(1)));
        Assert.True(Directory.Exists(running));
    }
}
