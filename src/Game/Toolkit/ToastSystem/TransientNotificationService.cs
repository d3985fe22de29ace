namespace Orvane.Toolkit;

public enum NotificationPosition
{
    Top = 0,
    Middle = 1,
    Bottom = 2,
}

public sealed record TransientNotificationData(string Text, NotificationPosition Position);

/// <summary>Tells the player something in one line that goes by itself.</summary>
public interface ISendTransientNotification : IDisposable
{
    void Send(string text, NotificationPosition position);
}

/// <inheritdoc cref="ISendTransientNotification"/>
[AutoRegisterUseCase]
public sealed class SendTransientNotificationUseCase : OrvaneUseCase, ISendTransientNotification
{
    public void Send(string text, NotificationPosition position) => GetDependency<ITransientNotificationService>().Enqueue(text, position);
}

public interface ITransientNotificationService
{
    void Enqueue(string text, NotificationPosition position);
}

/// <summary>Shows toasts one after another.</summary>
[AutoRegister]
public sealed class TransientNotificationService : OrvaneObject, ITransientNotificationService
{
    private const float ToastLifespanSeconds = 3;
    private const float WaitForClear = 0.1f;

    /// <summary>Of somebody who reads slowly, or in a language that is not theirs.</summary>
    private const float SecondsToNotice = 2, SecondsToReadWord = 0.35f;

    [AutoDispose] private readonly IToastComponent _toastComponent;
    private readonly Queue<TransientNotificationData> _queue = [];
    private bool _isProcessing;

    public TransientNotificationService() => _toastComponent = CreateComponent<IToastComponent>();

    public void Enqueue(string text, NotificationPosition position)
    {
        _queue.Enqueue(new TransientNotificationData(text, position));
        if (_isProcessing) return;

        _isProcessing = true;
        Async.Run(ProcessQueue);
    }

    private async Task ProcessQueue()
    {
        while (_queue.TryDequeue(out var toast))
        {
            _toastComponent.Controller.DisplayToast(toast);
            await Async.Delay(Math.Max(ToastLifespanSeconds, SecondsToNotice + SecondsToReadWord * toast.Text.Split(' ').Length));
            _toastComponent.Controller.HideToast();
            await Async.Delay(WaitForClear);
        }

        _isProcessing = false;
    }
}
