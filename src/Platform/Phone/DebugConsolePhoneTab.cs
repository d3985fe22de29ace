using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Platform.Ads;
using Orvane.Services;

namespace Orvane.Platform;

/// <summary>The console's page for the phone around the game: a link arrives, the sister games are gone, the ads component fails.</summary>
public sealed class DebugConsolePhoneTab : Behaviour
{
    private const int SomeErrorCode = -1;
    private const float SlowLoadSeconds = 20;

    [Field] private TextEntry link = null!;
    [Field] private Toggle alone = null!;
    [Field] private Toggle noFill = null!;
    [Field] private Toggle slow = null!;
    [Field] private Toggle loadFails = null!;
    [Field] private Toggle displayFails = null!;
    [Field] private Toggle consentFails = null!;
    [Field] private DropDown answers = null!;

    private static AdsSdkSettings Ads => ((LocalMediationSdk)IMediationSdk.Find()).Settings;

    public void OpenLink()
    {
        if (link.Value.Trim() is { Length: > 0 } address) SystemEvents.TellLink(address);
    }

    protected override void OnStart()
    {
        Tie(alone, DeveloperSwitches.IsOn(DeveloperSwitches.Alone), isOn => DeveloperSwitches.Set(DeveloperSwitches.Alone, isOn));
        Tie(noFill, Ads.FillRate == 0, isOn => Ads.FillRate = isOn ? 0 : 1);
        Tie(slow, Ads.LoadSeconds >= SlowLoadSeconds, isOn => Ads.LoadSeconds = isOn ? SlowLoadSeconds : 0);
        Tie(loadFails, Ads.LoadErrorCode is not null, isOn => Ads.LoadErrorCode = isOn ? SomeErrorCode : null);
        Tie(displayFails, Ads.DisplayErrorCode is not null, isOn => Ads.DisplayErrorCode = isOn ? SomeErrorCode : null);
        Tie(consentFails, Ads.ConsentErrorCode is not null, isOn => Ads.ConsentErrorCode = isOn ? SomeErrorCode : null);
        answers.Options = Enum.GetNames<AnswerHabit>();
        answers.Selected = (int)Ads.Answers;
        answers.Changed.AddListener(habit => Ads.Answers = (AnswerHabit)habit);
    }

    private static void Tie(Toggle toggle, bool isOn, Action<bool> changed)
    {
        toggle.SetSilently(isOn);
        toggle.Changed.AddListener(changed);
    }
}
