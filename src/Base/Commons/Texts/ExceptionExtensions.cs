namespace Orvane.Commons;

public static class ExceptionExtensions
{
    public static string GetReadableStacktrace(this Exception exception, int charactersCountLimit = 1000) =>
        exception.StackTrace?.GetFirst(charactersCountLimit) ?? "--no_stack_trace--";
}
