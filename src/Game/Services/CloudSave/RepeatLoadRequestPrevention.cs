namespace Orvane.Services;

/// <summary>Knows the cloud record that was merged last, so that the player is not asked about it again.</summary>
public interface IRepeatLoadRequestPrevention : IDisposable
{
    void StoreLastRequest(string data);

    bool WasThisLastData(string data);
}

/// <inheritdoc cref="IRepeatLoadRequestPrevention"/>
[AutoRegisterUseCase]
public class RepeatLoadRequestPrevention : OrvaneUseCase, IRepeatLoadRequestPrevention
{
    /// <summary>Read anew each time, for both the cloud and the accounts write it.</summary>
    private static PrefsValue<string> _lastStoredMD5 => new("RepeatLoadRequestPrevention_StoredMD5", "");

    public void StoreLastRequest(string data) => _lastStoredMD5.Value = data.GetMD5();

    public bool WasThisLastData(string data) => _lastStoredMD5.Value is { Length: > 0 } last && last == data.GetMD5();
}
