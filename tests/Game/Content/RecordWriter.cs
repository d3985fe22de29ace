using System.Runtime.CompilerServices;
using Orvane.Content;

namespace Orvane.Game.Tests.Content;

/// <summary>The process that is killed while it saves and replaces the player's record.</summary>
internal static class RecordWriter
{
    public const string Argument = "--write-record";

    // The test program's own entry point belongs to the test runner: this comes before it.
#pragma warning disable CA2255
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void RunIfAsked()
    {
        if (Environment.GetCommandLineArgs() is not [_, Argument, var preferences]) return;

        using var world = new LibraryWorld(preferences: preferences);
        var manager = LibraryWorld.Get<IPlayerDataManager>();
        // Not for ever: whoever is to kill it may have been killed.
        var began = Environment.TickCount64;
        for (var step = manager.PlayerData.PlayerLevel + 1; Environment.TickCount64 - began < 300_000; step++)
        {
            if (step % 5 == 0) Replace(manager, step);
            else Change(manager.PlayerData, step);

            if (step % 3 == 0)
            {
                manager.SaveLocalData();
                world.Host.Frame();
                Console.WriteLine(step);
            }
            else
            {
                for (var frame = 0; frame < 20; frame++)
                {
                    world.Host.Frame(0.1);
                    Thread.Sleep(0);
                }
            }
        }

        Environment.Exit(0);
    }

    /// <summary>All that one step wrote, which is the same number everywhere.</summary>
    public static IEnumerable<int> ReadSteps(IPlayerDataFacade record) =>
    [
        record.PlayerLevel, record.PlayerExp, record.ExperimentVariation,
        .. record.ArtProgressPersistentInfos.Select(art => (int)art.ArtFinishedTimeInMillis!),
    ];

    private static void Change(IPlayerDataFacade record, int step)
    {
        (record.PlayerLevel, record.PlayerExp, record.ExperimentVariation) = (step, step, step);
        while (record.ArtProgressPersistentInfos.Count < 300)
            record.ArtProgressPersistentInfos.Add(new ArtProgressPersistentInfo { ArtId = $"{record.ArtProgressPersistentInfos.Count}", ArtCollectionId = "c" });
        foreach (var art in record.ArtProgressPersistentInfos) art.ArtFinishedTimeInMillis = step;
    }

    /// <summary>As after a merge that the cloud's record has won.</summary>
    private static void Replace(IPlayerDataManager manager, int step)
    {
        using var other = new PlayerDataFacade("", fullyCreated: true);
        Change(other, step);
        manager.SetNewData(other.GetDataToSave());
    }
}
