using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Orvane.Library;

/// <summary>
/// Receives datagrams on a thread of its own and raises them on the main thread, one a frame. One that comes before
/// the last was raised takes its place.
/// </summary>
public class UDPServer(IPAddress address, int port) : OrvaneObject
{
    private const int LongestDatagram = 1024;
    private static readonly TimeSpan LongestFarewell = TimeSpan.FromSeconds(1);

    private readonly Lock _messageReceived = new();
    private readonly int _portNum = port;
    private (string Message, string SenderIP)? _message;
    private volatile bool _isRunning;
    private Socket? _winSocket;
    private Thread? _networkThread;

    /// <summary>The text and the sender's address.</summary>
    public OrvaneEventSource<string, string> OnMessageReceived { get; set; } = new();

    /// <exception cref="SocketException">Somebody else has the port.</exception>
    public void Start()
    {
        _winSocket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { EnableBroadcast = true };
        _winSocket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.ReuseAddress, true);
        _winSocket.Bind(new IPEndPoint(address, _portNum));

        _isRunning = true;
        _networkThread = new Thread(() => Receive(_winSocket)) { IsBackground = true, Name = $"UDP {_portNum}" };
        _networkThread.Start();
        Async.Run(Deliver);
    }

    protected override void OnDispose()
    {
        _isRunning = false;
        _winSocket?.Dispose();
        _networkThread?.Join(LongestFarewell);
        base.OnDispose();
    }

    private void Receive(Socket socket)
    {
        var datagram = new byte[LongestDatagram];
        while (_isRunning)
        {
            try
            {
                EndPoint sender = new IPEndPoint(IPAddress.Any, 0);
                var length = socket.ReceiveFrom(datagram, ref sender);
                lock (_messageReceived)
                    _message = (Encoding.ASCII.GetString(datagram, 0, length), ((IPEndPoint)sender).Address.ToString());
            }
            catch (SocketException)
            {
                // One datagram less; when the socket was closed, the loop ends.
            }
            catch (ObjectDisposedException)
            {
                return;
            }
        }
    }

    private async Task Deliver()
    {
        while (_isRunning)
        {
            (string Message, string SenderIP)? message;
            lock (_messageReceived) (message, _message) = (_message, null);

            // Outside the lock: a handler may dispose this server, which waits for the other thread.
            if (message is { } received) OnMessageReceived.Invoke(received.Message, received.SenderIP);
            if (_isRunning) await Async.DelayFrame();
        }
    }
}
