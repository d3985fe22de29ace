using Orvane.Configuration;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

public enum SurveyType
{
    SomeoneTold = 0,
    Appstore = 1,
    Ads = 2,
    DontKnow = 3,
}

/// <summary>Asks new players where they heard of the game. It counts as answered once it is shown.</summary>
public sealed class UISurveyPopup : UIPopup
{
    public const int MIN_MINUTES_FROM_INSTALL = 15;

    [Field] private SurveyItem surveyItem1 = null!;
    [Field] private SurveyItem surveyItem2 = null!;
    [Field] private SurveyItem surveyItem3 = null!;
    [Field] private SurveyItem surveyItem4 = null!;

    public void SurveyButtonClick(SurveyType type)
    {
        Action log = type switch
        {
            SurveyType.SomeoneTold => Other.Survey.SomeoneTold.LogEvent,
            SurveyType.Appstore => Other.Survey.Appstore.LogEvent,
            SurveyType.Ads => Other.Survey.Advertisment.LogEvent,
            _ => Other.Survey.IDontKnow.LogEvent,
        };
        log();
        ClosePopup();
    }

    protected override void Initialize()
    {
        List<SurveyItem> items = [surveyItem1, surveyItem2, surveyItem3];
        Chance.Shared.Shuffle(items);
        items.Add(surveyItem4);
        foreach (var (index, item) in items.Index()) item.InitItem((SurveyType)index, this, LocalizationTermsHelper.GetSurveyAnswerTerm($"answer_{index + 1}"));
        DeviceData.SurveyPopupStatus = SurveyPopupStatus.AlreadyWatched;
    }

    protected override void OnBackButton() { }

    protected override void OnFullyClosed() { }
}

public sealed class SurveyItem : OrvaneSceneObject
{
    private UISurveyPopup surveyPopup = null!;
    private SurveyType surveyType;

    public void InitItem(SurveyType type, UISurveyPopup popup, string term)
    {
        (surveyType, surveyPopup) = (type, popup);
        GetInChildren<LocalisedLabel>(includeInactive: true)!.Term = term;
    }

    public void OnButtonClicked() => surveyPopup.SurveyButtonClick(surveyType);
}

/// <summary>Decides whether the survey is due: for new players, a quarter of an hour after they installed the game.</summary>
public sealed class SurveyPopupSpawner : OrvaneObject
{
    [Inject] private readonly IDateProvider _dateProvider = null!;

    public void TryAddPopupToMomentQueue(IInstallTimeProvider installTime, ITotalAppRunCountProvider runCount)
    {
        var popups = GetDependency<IPopupsSpawn>().PopupSystem;
        // It can wait for a menu that the player enters in peace, and does not follow a request for a rating.
        if (IsReadySurvey(installTime, runCount) && popups.HasBeenQuiet)
            popups.TryDisplayPopupInMoment(PopupType.SurveyPopup, PopupMomentType.OnMainSceneOpened, null, null, null);
    }

    public bool IsReadySurvey(IInstallTimeProvider installTime, ITotalAppRunCountProvider runCount)
    {
        if (!installTime.HasInstallTime) return false;

        // By its distance: the first start may have been ahead of time.
        var age = (_dateProvider.UtcNow - installTime.InstallTimeUtc).Duration();
        if (DeviceData.SurveyPopupStatus == SurveyPopupStatus.Unknown)
            DeviceData.SurveyPopupStatus = Math.Round(age.TotalHours) < 24 || runCount.TotalAppRunCount < 2 ? SurveyPopupStatus.ShallShow : SurveyPopupStatus.OldUser;
        return DeviceData.SurveyPopupStatus == SurveyPopupStatus.ShallShow && Math.Round(age.TotalMinutes) > UISurveyPopup.MIN_MINUTES_FROM_INSTALL;
    }
}
