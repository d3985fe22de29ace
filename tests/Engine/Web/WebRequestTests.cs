namespace Orvane.Engine.Tests.Web;

public class WebRequestTests
{
    [Fact]
    public void An_error_status_is_a_failure_that_carries_status_and_body()
    {
        using var host = new HeadlessHost();
        host.Network.Answer("POST https://a.test/in?key=a%20b", """{"why":"late"}""", status: 401);

        var response = host.Run(new WebRequest("https://a.test/in", "POST") { Query = [new("key", "a b")], Text = "{}" }.Send());

        Assert.Equal((WebResult.ProtocolError, 401, """{"why":"late"}"""), (response.Result, response.Status, response.Text));
        Assert.Contains("Unauthorized", Assert.Throws<WebRequestException>(response.OrFail).Message);
    }

    [Fact]
    public void A_request_without_an_answer_ends_with_its_time_out_after_its_retries()
    {
        using var host = new HeadlessHost();
        host.Network.Hang("GET");
        var response = new WebRequest("https://a.test/?token=secret") { Timeout = 2.5f, Retries = 1, RetryDelay = 1 }.Send();

        host.Seconds(5.9);
        Assert.False(response.IsCompleted);
        host.Seconds(0.2);

        Assert.Equal((WebResult.ConnectionError, 0), (response.Result.Result, response.Result.Status));
        Assert.DoesNotContain("secret", response.Result.Error);
    }

    [Fact]
    public void An_aborted_request_is_cancelled_at_once()
    {
        using var host = new HeadlessHost();
        host.Network.Hang("GET");
        var request = new WebRequest("https://a.test/");
        var response = request.Send();
        request.Abort();

        Assert.True(response.IsCanceled);
    }

    [Fact]
    public void The_real_network_answers_on_the_main_thread()
    {
        using var server = Serve(out var address, context =>
        {
            context.Response.AddHeader("ETag", "7");
            context.Response.OutputStream.Write("hello"u8);
        });
        using var host = new HeadlessHost();
        Network.Current = new HttpNetwork();
        var heardOn = 0;
        async Task<WebResponse> Ask()
        {
            var answer = await new WebRequest(address).Send();
            heardOn = Environment.CurrentManagedThreadId;
            return answer;
        }

        var response = host.Run(Ask());

        Assert.Equal(("hello", "7"), (response.Text, response.Headers["etag"]));
        Assert.Equal(Environment.CurrentManagedThreadId, heardOn);
        Assert.Throws<FormatException>(() => host.Run(new WebRequest(address, "POST") { Text = "{}", ContentType = "no type" }.Send()));
    }

    [Fact]
    public void The_real_network_asks_no_other_address_than_it_was_told()
    {
        var asked = 0;
        using var server = Serve(out var address, context =>
        {
            if (asked++ == 0) context.Response.Redirect("/elsewhere");
        });
        using var host = new HeadlessHost();
        Network.Current = new HttpNetwork();

        var response = host.Run(new WebRequest(address).Send());

        Assert.Equal((WebResult.ProtocolError, 302, 1), (response.Result, response.Status, asked));
    }

    private static System.Net.HttpListener Serve(out string address, Action<System.Net.HttpListenerContext> answer)
    {
        var server = new System.Net.HttpListener();
        server.Prefixes.Add(address = $"http://127.0.0.1:{FreePort()}/");
        server.Start();
        _ = Task.Run(async () =>
        {
            try
            {
                while (true)
                {
                    var context = await server.GetContextAsync();
                    answer(context);
                    context.Response.Close();
                }
            }
            catch (Exception) when (!server.IsListening)
            {
                // The test is over.
            }
        });
        return server;
    }

    private static int FreePort()
    {
        var listener = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        var port = ((System.Net.IPEndPoint)listener.LocalEndpoint).Port;
        listener.Stop();
        return port;
    }
}
