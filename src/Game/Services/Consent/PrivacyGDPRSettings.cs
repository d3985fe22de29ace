using Orvane.Engine;

namespace Orvane.Services;

public interface IPrivacyGDPRSettings
{
    /// <summary>Opens the SDK's consent form again. The callback comes on the main thread, with no error when all went well.</summary>
    void ShowCmpForExistingUser(Action<ConsentFlowError?> onCompleted);
}

public sealed class PrivacyGDPRSettings : IPrivacyGDPRSettings
{
    private readonly IMediationSdk sdk = IMediationSdk.Find();

    public void ShowCmpForExistingUser(Action<ConsentFlowError?> onCompleted) => sdk.ShowConsentForm(error => MainThread.Run(() => onCompleted(error)));
}

[AutoRegister]
public sealed class GDPRService : OrvaneService<IPrivacyGDPRSettings>
{
    public override Type[] Interfaces { get; } = [typeof(IPrivacyGDPRSettings)];

    protected override void OnStart() => Service = new PrivacyGDPRSettings();
}
