namespace Orvane.Desktop.Tests;

public class OptionsTests
{
    [Fact]
    public void The_data_folder_stays_where_it_is_when_the_systems_folder_for_data_is_made_later()
    {
        if (!OperatingSystem.IsLinux()) return;
        var (usual, folder) = (Environment.GetEnvironmentVariable("XDG_DATA_HOME"), Path.Combine(Path.GetTempPath(), $"orvane-none-{Guid.NewGuid():N}"));
        Environment.SetEnvironmentVariable("XDG_DATA_HOME", folder);
        try
        {
            Assert.Equal(Path.Combine(folder, "Orvane"), Options.Parse([]).DataFolder);
        }
        finally
        {
            Environment.SetEnvironmentVariable("XDG_DATA_HOME", usual);
        }
    }
}
