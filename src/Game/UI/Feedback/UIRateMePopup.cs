using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>Invites the player to rate the game in the store.</summary>
public sealed class UIRateMePopup : UIPopup
{
    [Field] private UIRateMeStar[] stars = [];

    public void OnSubmitButton()
    {
        var reviewAdapter = GetDependency<ReviewAdapterProvider>().GetReviewAdapterInstance();
        if (reviewAdapter.IsInAppReviewSupported()) reviewAdapter.ShowInAppReview();
        else SystemActions.Open("market://details?id=" + Uri.EscapeDataString(Device.ApplicationId));
        RateMeHelper.WasRateMeSubmitted = true;
        Offers.RateMeAndroid.Collected.LogEvent();
        ClosePopup();
    }

    protected override void Initialize()
    {
        RateMeHelper.RememberDisplay();
        Offers.RateMeAndroid.Displayed.LogEvent();
        foreach (var (id, star) in stars.Index()) star.Initialize(SelectUpTo, id);
    }

    protected override void OnBackButton()
    {
        Offers.RateMeAndroid.Skipped.LogEvent();
        if (RateMeHelper.WasRateMeSubmitted) RateMeHelper.WasRateMeReminderSubmitted = true;
    }

    protected override void OnFullyClosed() { }

    private void SelectUpTo(int last)
    {
        foreach (var star in stars[..(last + 1)]) star.Select();
        foreach (var star in stars[(last + 1)..]) star.Deselect();
    }
}

public sealed class UIRateMeStar : OrvaneSceneObject
{
    [Field] private Node startFill = null!;

    private Action<int>? onClickCallback;
    private int id;

    public void Initialize(Action<int> onClick, int id) => (onClickCallback, this.id) = (onClick, id);

    public void Select() => startFill.SetActive(true);

    public void Deselect() => startFill.SetActive(false);

    public void OnButton() => onClickCallback?.Invoke(id);
}

/// <summary>Asks a player who went to the store whether the game was rated there.</summary>
public sealed class UIRateMeReminderPopup : UIPopup
{
    [Field] private LocalisedLabel titleParamManager = null!;

    public void OnYesButton()
    {
        Offers.RateMeReminderAndroid.Skipped.LogEvent();
        RateMeHelper.WasRateMeReminderSubmitted = true;
        ClosePopup();
    }

    public void OnNoButton()
    {
        Offers.RateMeReminderAndroid.Collected.LogEvent();
        GetDependency<IPopupsSpawn>().PopupSystem.TryDisplayPopupInMoment(PopupType.RateMePopup, PopupMomentType.OnArtFinished, null, null, null);
        ClosePopup();
    }

    protected override void Initialize()
    {
        RateMeHelper.RateMeReminderDisplayedCount++;

        // Closed without an answer, it would else be back after each finished art.
        RateMeHelper.RememberDisplay();
        Offers.RateMeReminderAndroid.Displayed.LogEvent();
        titleParamManager.SetParameter("PLATFORM", "Google Play");
    }

    protected override void OnBackButton() { }

    protected override void OnFullyClosed() { }
}
