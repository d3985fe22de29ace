/*
 * Covers the retrying web client and the calculator of its waits. Answers come from the fake
 * network of the test host, and time passes when a test calls Seconds, so waits can be measured
 * without real delay. A request that runs out of retries ends with a null result, and the policy
 * keeps the last failure for GetException.
 */
using Orvane.Engine;

namespace Orvane.Game.Tests.Commons;

public class RetryPolicyTests
{
    [Fact]
    public void A_good_answer_comes_without_a_wait()
    {
        using var game = new TestGame();
        game.Host.Network.Answer("GET http://a/", "yes");
        using var policy = new RetryPolicy();
        var answer = policy.GetRequest(new WebRequest("http://a/"));
        // No time is advanced, so a policy that waited before its first attempt would block here.
        Assert.Equal("yes", answer.Result!.Text);
        Assert.Null(policy.GetException());
    }

    [Fact]
    public void Failures_are_repeated_after_their_waits_and_then_given_up()
    {
        using var game = new TestGame();
        game.Host.Network.Answer("POST http://a/", "full", status: 503);
        using var policy = new RetryPolicy();
        // Retries counts repetitions, so 1 means two requests in all.
        var answer = policy.PostRequest(new WebRequest("http://a/?token=secret") { Retries = 1, Text = "{}" });

        // The first wait lies between 1.9 and 2.1 seconds: nothing is repeated before it, and the
        // second request is out shortly after.
        game.Host.Seconds(1.9);
        Assert.Single(game.Host.Network.Requests);
        game.Host.Seconds(0.2);
        Assert.Equal(2, game.Host.Network.Requests.Count);
        Assert.False(answer.IsCompleted);
        game.Host.Seconds(5);
        Assert.Null(answer.Result);

        Assert.Equal(("503 ServiceUnavailable", "full"), ExceptionDetailInfo.TryGetFailedInfo(policy.GetException()));
        // The logged address ends before the question mark, which keeps the token out of the log.
        Assert.Equal(
            ["For: http://a/, in retry: 0, error occured: 503 ServiceUnavailable", "For: http://a/, in retry: 1, error occured: 503 ServiceUnavailable"],
            TestGame.Logged(LogSeverity.Error));
    }

    [Theory]
    [InlineData("token")]
    [InlineData("policy")]
    public void A_request_ends_within_its_wait_with_its_token_or_policy(string ended)
    {
        using var game = new TestGame();
        using var policy = new RetryPolicy();
        using var ending = new CancellationTokenSource();
        // No answer is registered for this address, and twenty retries make sure the request is
        // still waiting when it is ended.
        var answer = policy.GetRequest(new WebRequest("http://nowhere/") { Retries = 20 }, ending.Token);
        game.Host.Seconds(1);
        if (ended == "token") ending.Cancel();
        else policy.Dispose();
        Assert.True(answer.IsCanceled);
    }

    [Fact]
    public void Delays_double_up_to_the_longest()
    {
        var delays = new RequestRetryingTimeProvider(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(5));
        List<double> seconds = [];
        for (var i = 0; i < 5; i++)
        {
            delays.OnFailure();
            seconds.Add(delays.GetDelayBeforeNextRequest().TotalSeconds);
        }

        delays.OnSuccess();
        // The fourth wait would be 8 seconds and is held at the limit of 5. A success sets the
        // next delay back to zero.
        Assert.Equal([1, 2, 4, 5, 5], seconds);
        Assert.Equal(TimeSpan.Zero, delays.GetDelayBeforeNextRequest());
    }
}
