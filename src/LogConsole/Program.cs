using Orvane.Engine;
using Orvane.Library;
using Orvane.LogConsole;

// Shows the log of games that run in developer mode on this machine, or where DBs/DeveloperToolsDB says:
//   dotnet run --project src/LogConsole
var settings = Assets.Load<DeveloperToolsDB>("DBs/DeveloperToolsDB")?.RemoteConsole;
if (settings is null)
{
    Console.Error.WriteLine($"The settings 'Resources/DBs/DeveloperToolsDB.json' are missing in '{PersistentData.AppData}'.");
    return 1;
}

var hasEnded = false;
Console.CancelKeyPress += (_, press) => (press.Cancel, hasEnded) = (true, true);

var loop = new GameLoop();
using (var console = new RemoteConsole(settings, Console.Out))
{
    console.Start();
    Console.WriteLine("Waiting for games in developer mode. Ctrl+C ends.");
    for (; !hasEnded; Thread.Sleep(16)) loop.RunFrame(0.016);
}

loop.Close();
return 0;
