using System.Net;
using System.Net.Sockets;

namespace Orvane.Backend;

/// <summary>
/// The makers' backends in small, on this machine: inside the game's process, or alone for several games at once.
/// </summary>
public sealed class LocalBackend : IAsyncDisposable
{
    private readonly Socket listener;
    private readonly Database database;
    private readonly Task<WebApplication> host;

    private LocalBackend(Socket listener, LocalBackendOptions options)
    {
        this.listener = listener;
        database = options.Database;
        Address = new Uri($"http://{listener.LocalEndPoint}");
        host = Task.Run(() => RunAsync(listener, options));
    }

    public Uri Address { get; }

    /// <summary>Host and port, as the environment files put them into their addresses.</summary>
    public string HostAndPort => Address.Authority;

    /// <summary>Ends when the backend answers, or fails with the reason why it never will.</summary>
    public Task Ready => host;

    /// <summary>
    /// Takes a port and returns at once, while the web host (0.15 s) starts on another thread. Requests that come
    /// earlier wait in the port's queue, so nobody has to wait for the backend before asking it.
    /// </summary>
    /// <exception cref="SocketException">Somebody else has the port that was asked for.</exception>
    public static LocalBackend Start(LocalBackendOptions options)
    {
        var listener = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            listener.Bind(new IPEndPoint(IPAddress.Loopback, options.Port));
            listener.Listen();
        }
        catch (SocketException)
        {
            listener.Dispose();
            throw;
        }

        return new LocalBackend(listener, options);
    }

    public async ValueTask DisposeAsync()
    {
        try
        {
            var app = await host;
            app.Lifetime.StopApplication();
            await app.DisposeAsync();
        }
        finally
        {
            listener.Dispose();
            database.Close();
        }
    }

    private static async Task<WebApplication> RunAsync(Socket listener, LocalBackendOptions options)
    {
        try
        {
            var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
            builder.Logging.SetMinimumLevel(LogLevel.Error);
            // It alone, so that a body that is missing there is missed by every test, and not only in a natively compiled program.
            builder.Services.ConfigureHttpJsonOptions(json => json.SerializerOptions.TypeInfoResolver = Bodies.Default);
            builder.Services.AddSingleton<IHostLifetime, LifetimeOfOwner>();
            builder.WebHost.UseSockets(sockets => sockets.CreateBoundListenSocket = _ => listener);
            builder.WebHost.ConfigureKestrel(server =>
            {
                server.Limits.MaxRequestBodySize = Doorkeeper.LargestBody;
                server.Limits.MaxConcurrentConnections = Doorkeeper.MostConnections;
                server.Listen((IPEndPoint)listener.LocalEndPoint!);
            });

            var app = builder.Build();
            var ending = app.Lifetime.ApplicationStopping;
            app.Use(async (context, next) =>
            {
                try
                {
                    await next(context);
                }
                // A picture may take longer to make than the game takes to end. Nobody waits for it then, and nothing has gone wrong.
                catch (Exception) when (ending.IsCancellationRequested)
                {
                }
            });
            // By itself it would come before all others.
            app.UseRouting();
            app.UseDoorkeeper();
            app.UseRouteTroubles(options.TroublesFile);
            foreach (var endpoint in Endpoints.All())
                endpoint.Map(app, options);

            await app.StartAsync();
            return app;
        }
        catch
        {
            // Whoever waits in the queue is refused instead of waiting for ever.
            listener.Dispose();
            throw;
        }
    }

    /// <summary>The usual lifetime would catch the process's end signals, which belong to the game.</summary>
    private sealed class LifetimeOfOwner : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
