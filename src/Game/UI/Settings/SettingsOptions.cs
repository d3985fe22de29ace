using Orvane.BusinessLogic;
using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Services;
using Orvane.Services.DeviceInfo;
using Orvane.Social;
using Orvane.Toolkit;

namespace Orvane.UI;

public interface IFAQSettingsOption : ISettingsOption;

public interface IPrivacyPolicySettingsOption : ISettingsOption;

public interface ITermsOfServiceSettingsOption : ISettingsOption;

public interface IWithdrawConsentSettingsOption : ISettingsOption;

public interface IEnterCouponSettingsOption : ISettingsOption;

public interface IApplePencilSettingsOption : ISettingsOption;

/// <summary>A line of the settings that is always there, unless it says otherwise.</summary>
/// <param name="term">None for a text that is the same in all languages.</param>
/// <param name="defaultText">In English.</param>
public abstract class SettingsOption(string? term, string defaultText) : OrvaneUseCase
{
    public virtual ValueWithReason<bool> ShouldOptionBeActive() => new(true);

    public string GetLocalizedTerm() => term ?? throw new InvalidOperationException("Localization is not enabled for this option");

    public bool IsLocalizationEnabled() => term is not null;

    public string GetDefaultText() => defaultText;

    protected Task Open(Func<CommonLinksConfig, string> link)
    {
        SystemActions.Open(link(GetConfig<CommonLinksConfig>()));
        return Task.CompletedTask;
    }
}

[AutoRegisterUseCase]
public sealed class FAQSettingsOption() : SettingsOption(null, "FAQ"), IFAQSettingsOption
{
    public Task OnSelected() => Open(links => links.FAQUrl);
}

[AutoRegisterUseCase]
public sealed class PrivacyPolicySettingsOption() : SettingsOption("Subscription/privacy_policy", "Privacy Policy"), IPrivacyPolicySettingsOption
{
    private const string GeographyKey = "MaxConsentFlowUserGeography";

    private readonly PrefsValue<ConsentFlowUserGeography> _geography = new(GeographyKey, ConsentFlowUserGeography.Unknown);

    public Task OnSelected() => Open(links => links.PrivacyNoticeUrl);

    public override ValueWithReason<bool> ShouldOptionBeActive()
    {
        OVL.Info($"[ConsentFlowUserGeography] hasData - {Preferences.Has(GeographyKey)}, value - {_geography.Value}");
        return new(_geography.Value == ConsentFlowUserGeography.Gdpr);
    }
}

[AutoRegisterUseCase]
public sealed class TermsOfServiceSettingsOption() : SettingsOption("Subscription/terns_of_service", "Terms of Service"), ITermsOfServiceSettingsOption
{
    public Task OnSelected() => Open(links => links.TermsOfServiceUrl);
}

/// <summary>Takes the consent to personal ads back, and asks anew.</summary>
[AutoRegisterUseCase]
public sealed class WithdrawConsentSettingsOption() : SettingsOption("Settings/privacy_settings", "Privacy Settings"), IWithdrawConsentSettingsOption
{
    [Inject] private readonly IAdsManager _adsManager = null!;

    public async Task OnSelected()
    {
        using var consentForm = CreateUseCase<IGDPRSpawnerUseCase>();
        _adsManager.SetConsent(false);
        DeviceData.IsGdprAccepted = false;
        await Async.WaitFor(consentForm.TryDisplayGdprPopupAndWaitUntilClosed());
    }
}

[AutoRegisterUseCase]
public sealed class EnterCouponSettingsOption() : SettingsOption("Settings/enter_coupon_code", "Enter Coupon Code"), IEnterCouponSettingsOption
{
    public async Task OnSelected()
    {
        using var entry = CreateUseCase<IEnterCouponCodeUseCase>();
        await Async.WaitFor(entry.Execute());
    }
}

/// <summary>Only for those who have ever used a stylus that has settings.</summary>
[AutoRegisterUseCase]
public sealed class ApplePencilSettingsOption() : SettingsOption("Settings/applePencil_settings_title", "Apple Pencil Settings"), IApplePencilSettingsOption
{
    [Inject] private readonly ApplePencilConfig config;
    [Inject] private readonly IChangeApplePencilSettings pencil = null!;
    [Inject] private readonly IDeviceHardwareInfo hardware = null!;

    public override ValueWithReason<bool> ShouldOptionBeActive() =>
        new(hardware.IsSupportingApplePencilGen2 && pencil.WasApplePencilEverConnected && config.IsPencilSettingsEnabled);

    public async Task OnSelected()
    {
        using var settings = CreateUseCase<IApplePencilSettings>();
        await Async.WaitFor(settings.Run());
    }
}
