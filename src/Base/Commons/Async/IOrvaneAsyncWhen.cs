namespace Orvane.Commons;

/// <summary>What <see cref="IOrvaneAsync.When(Task)"/> waits for, ready to be given what follows.</summary>
public interface IOrvaneAsyncWhen
{
    /// <summary>Runs the action when the task has completed; never after a failure or a cancellation.</summary>
    void Then(Action action);
}

internal sealed class OrvaneAsyncWhen(OrvaneAsync asyncObject, Task whenStatement) : IOrvaneAsyncWhen
{
    public void Then(Action action) => _ = asyncObject.Run(async () =>
    {
        await asyncObject.WaitFor(whenStatement);
        action();
    });
}
