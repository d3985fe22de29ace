using Orvane.Services;

namespace Orvane.Social;

public interface ISocialMessageFind : IDisposable
{
    /// <summary>A message of the inbox. A push is quicker than the fetch, so it is waited for, three seconds at most.</summary>
    Task<Optional<SocialMessage>> GetReceivingMessageWithRefresh(string messageId);
}

[AutoRegisterUseCase]
[LogModule("SocialMessageFindUseCase")]
public sealed class SocialMessageFindUseCase : OrvaneUseCase, ISocialMessageFind
{
    private const float MAXIMUM_TIME_TO_WAIT_IN_SECONDS = 3;
    private const float PollSeconds = 0.1f;

    [Inject] private readonly ISocialRefreshRequest _socialRefreshRequest = null!;
    [Inject] private readonly ISocialMessages _socialMessages = null!;
    [AutoDispose] private OrvaneStopwatch? _refreshStopwatch;

    public async Task<Optional<SocialMessage>> GetReceivingMessageWithRefresh(string messageId)
    {
        var message = Find(messageId);
        if (message.HasValue)
        {
            OVL.Info("WaitForReceivingMessage completed immediately for id=" + messageId + " with result: true");
            return message;
        }

        _socialRefreshRequest.RequestRefresh(force: true);
        _refreshStopwatch?.Dispose();
        using var stopwatch = _refreshStopwatch = UsingObjectScope(() => new OrvaneStopwatch());
        stopwatch.Start();
        while (stopwatch.Elapsed.TotalSeconds < MAXIMUM_TIME_TO_WAIT_IN_SECONDS && !(message = Find(messageId)).HasValue)
            await Async.Delay(PollSeconds);

        OVL.Info($"WaitForReceivingMessage completed after {stopwatch.Elapsed.TotalSeconds:F2}s for id={messageId} with result: {message.HasValue}");
        return message;
    }

    private Optional<SocialMessage> Find(string messageId) =>
        _socialMessages.Messages.FirstOrDefault(message => message.Id == messageId) is { Id: not null } found ? new(found) : new();
}
