using Orvane.Backend;
using Orvane.Engine;

// Runs the backend alone, so that several games on this machine share it:
//   dotnet run --project src/Backend -- --port 5080 --samples assets/Backend --data DIR --values everything
var settings = new ConfigurationBuilder().AddCommandLine(args).Build();
var data = settings["data"] is { } named ? PhoneFolder.In(Path.GetFullPath(named)) : PhoneFolder.Usual;

var options = new LocalBackendOptions
{
    Port = settings.GetValue("port", 5080),
    SampleFolder = settings["samples"] ?? Path.Combine(PersistentData.AppData, "Backend"),
    ContentFolder = settings["content"] ?? Path.Combine(data, "Content"),
    Keys = new KeyRing(Path.Combine(data, "keys.json")),
    HasEverythingOn = settings["values"] == "everything",
    TroublesFile = Path.Combine(data, "troubles.json"),
};
await using var backend = LocalBackend.Start(options);
await backend.Ready;
Console.WriteLine($"The backend answers at {backend.Address}\nData: {data}\nAnalytics events: {options.EventsPage(backend.HostAndPort)}");

var end = new TaskCompletionSource();
Console.CancelKeyPress += (_, press) =>
{
    press.Cancel = true;
    end.TrySetResult();
};
await end.Task;
