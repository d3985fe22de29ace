using System.Net;
using Orvane.Engine;

namespace Orvane.Library;

/// <summary>What a device and the console host on a developer's machine must agree on.</summary>
public class RemoteConsoleSettings
{
    /// <summary>Sixteen characters from which the key of the log batches is made.</summary>
    [Field] public string Passphrase { get; set; } = "";

    /// <summary>Where hosts are looked for: on this machine alone, or with 255.255.255.255 in the whole local network.</summary>
    [Field] public string BroadcastAddress { get; set; } = "127.0.0.1";

    /// <summary>Other machines are heard only when they are looked for.</summary>
    public IPAddress ListenAddress => IPAddress.IsLoopback(IPAddress.Parse(BroadcastAddress)) ? IPAddress.Loopback : IPAddress.Any;

    /// <summary>Hosts hear requests here.</summary>
    [Field] public int RequestPort { get; set; } = 9050;

    /// <summary>Devices hear answers here.</summary>
    [Field] public int AnswerPort { get; set; } = 9051;

    /// <summary>Hosts take log batches here, over HTTP.</summary>
    [Field] public int BatchPort { get; set; } = 8007;
}
