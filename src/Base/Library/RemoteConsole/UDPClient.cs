using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Orvane.Library;

/// <summary>Sends single datagrams.</summary>
public class UDPClient : OrvaneObject
{
    public void SendData(string host, int port, string message)
    {
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        Send(socket, host, port, message);
    }

    /// <summary>To everybody behind the address.</summary>
    public void BroadcastData(string address, int port, string message)
    {
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp)
        {
            EnableBroadcast = true, ExclusiveAddressUse = false,
        };
        Send(socket, address, port, message);
    }

    private static void Send(Socket socket, string host, int port, string message) =>
        socket.SendTo(Encoding.ASCII.GetBytes(message), new IPEndPoint(IPAddress.Parse(host), port));
}
