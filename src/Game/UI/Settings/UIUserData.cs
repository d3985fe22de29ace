using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Services.DeviceInfo;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Shows what support will ask for, and copies it.</summary>
public sealed class UIUserData : OrvaneSceneObject
{
    [Field] private Text? userIDText;
    [Field] private Text? deviceIDText;
    [Field] private Text appVersionAndSystemText = null!;
    [Field] private LayoutElement bottomOffsetRect = null!;
    [Field] private VerticalLayoutRefresher layoutRefresher = null!;
    [Inject] private readonly IUserIdProvider userIdProvider = null!;
    [Inject] private readonly IPlayerAccountProvider playerAccountProvider = null!;
    [Inject] private readonly IApplicationBuildInfo buildInfo = null!;
    [Inject] private readonly IDeveloperModeInfoProvider isDeveloperModeProvider = null!;
    [Inject] private readonly IDeviceHardwareInfo deviceHardwareInfo = null!;
    [Inject] private readonly NormalExperimentConfig experiment;

    private bool wasException;

    public string GetUserIDString() => "UserID: " + userIdProvider.GetUserId();

    public string GetDeviceIDString() => "DeviceID: " + Read(new DeviceMethods().GetDeviceID);

    public string GetAppVersionString() =>
        $"Version: {Device.ApplicationVersion} ({Read(() => $"{BuildNumberAccess.GetBuildNumber()}")}){GetBranchMark()} - {experiment.ExperimentNumber}";

    public string GetBuildIdString() => "BuildID: " + buildInfo.GetBuildId();

    public string GetBranchName() => "BranchName: " + buildInfo.GetBranchName();

    public string GetCommitGuid() => "CommitGuid: " + buildInfo.GetCommitGuid();

    public string GetSystemInfoString() => "System: " + Device.HostSystem;

    public string GetGameplayTypeInfoString() => "GameplayType: " + Configuration.Sku.RunningGame.Type;

    public string GetAccountInfoString() => "AccountId: " + playerAccountProvider.PlayerId.Id;

    public string GetBranchMark() => buildInfo.GetBranchName() switch
    {
        "development" => "d",
        var name when name.Contains("main") => "m",
        _ => "",
    };

    public void Refresh()
    {
        bottomOffsetRect.PreferredHeight = deviceHardwareInfo.GetBottomUnsafeAreaOffset();
        Async.Run(RefreshTexts);
        layoutRefresher.Refresh();
    }

    public void OnCopyButton()
    {
        string[] forDevelopers = isDeveloperModeProvider.IsHalfModeActive() ? [GetBranchName(), GetCommitGuid()] : [];
        SystemActions.Clipboard = string.Join(Environment.NewLine,
        [
            GetUserIDString(), GetDeviceIDString(), GetAppVersionString(), GetBuildIdString(), .. forDevelopers,
            GetSystemInfoString(), GetGameplayTypeInfoString(), GetAccountInfoString(),
        ]);
        GetDependency<ITransientNotificationService>().Enqueue(Terms.Translate("Phone/copied"), NotificationPosition.Bottom);
    }

    protected override void OnEnabled() => Refresh();

    private async Task RefreshTexts()
    {
        do
        {
            wasException = false;
            userIDText?.Content = GetUserIDString();
            deviceIDText?.Content = GetDeviceIDString();
            appVersionAndSystemText.Content = $"{GetAppVersionString()}      {GetSystemInfoString()}";
            if (wasException) await Async.DelayFrame();
        }
        while (wasException);
    }

    private string Read(Func<string> value)
    {
        try
        {
            return value();
        }
        catch (Exception)
        {
            wasException = true;
            return "";
        }
    }
}
