/*
 * Shows a popup and turns its claim and skip events into one awaited result. The component fetches
 * the view, makes a controller for it and returns what the controller's dialog ends with. The
 * controller subscribes to the view, shows it, chooses the buttons and then waits until a result
 * is stored. The popup stays open after the answer, so the caller has to call Hide.
 */
using System.Numerics;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.UI;

public enum DialogResult
{
    Claimed = 0,
    Skipped = 1,
}

/// <param name="DialogResult">What the player chose.</param>
/// <param name="RewardPosition">Where the experience sets out from; zero when it was skipped.</param>
public readonly record struct DoublingExperienceResult(DialogResult DialogResult, Vector2 RewardPosition);

public interface IDoublingExperienceComponent : IDisposable
{
    /// <summary>Ends with the player's choice; the popup stays until <see cref="Hide"/>.</summary>
    /// <param name="artID">The finished art.</param>
    /// <param name="exp">What it has earned.</param>
    /// <param name="isFree">No film is asked for, so there is nothing to decline.</param>
    Task<DoublingExperienceResult> Show(IPlayableContentItem artID, int exp, bool isFree = false);

    void Hide();
}

/// <summary>Offers to double the experience of a finished art. It grants nothing itself.</summary>
[AutoRegisterComponent]
public sealed class DoublingExperienceComponent : OrvaneComponent, IDoublingExperienceComponent
{
    [AutoDispose] private DoublingExperiencePopupController? _controller;

    public async Task<DoublingExperienceResult> Show(IPlayableContentItem artID, int exp, bool isFree = false)
    {
        // A popup from an earlier call is closed before the next one is requested.
        Hide();
        var view = await Async.WaitFor(GetDependency<IViewPopupProvider>().GetPopup<IUIDoublingExperiencePopupView>());
        // Without a view nobody can answer, so the call ends as a skip and the caller has no null
        // to handle.
        if (view is null) return new(DialogResult.Skipped, Vector2.Zero);

        // The field is about to be overwritten, so the controller it still holds is disposed
        // first.
        _controller?.Dispose();
        _controller = UsingObjectScope(() => new DoublingExperiencePopupController(view, artID, exp, isFree));
        return await _controller.ShowDialog();
    }

    /// <summary>
    /// Does nothing before the first controller exists. The controller stays in the field until a
    /// later Show replaces it.
    /// </summary>
    public void Hide() => _controller?.ClosePopup();
}

public sealed class DoublingExperiencePopupController(IUIDoublingExperiencePopupView view, IPlayableContentItem artID, int exp, bool isFree) : OrvaneObject
{
    /// <summary>
    /// Null until there is an answer; ShowDialog waits for it to be filled.
    /// </summary>
    private DoublingExperienceResult? _result;

    public async Task<DoublingExperienceResult> ShowDialog()
    {
        // The position is read at the moment of the click and stored with the answer. The flag
        // that comes with the event is not used.
        view.OnClaimClicked += CreateHandler<bool>(_ => _result = new(DialogResult.Claimed, view.RewardSourcePosition));
        // Fills the result only if it is still empty. Closing the popup after a claim raises this
        // event too, and a plain assignment would turn Claimed into Skipped.
        view.OnSkipClicked += CreateHandler(() => _result ??= new(DialogResult.Skipped, Vector2.Zero));
        // Has to precede the button calls below, because the view's Show hides the buttons.
        view.Show(exp, artID);
        if (isFree) view.ShowFreeRewardButton();
        else
        {
            view.ShowAdRewardButton();
            view.ShowSkipButton();
        }

        await Async.WaitUntil(() => _result is not null);
        return _result!.Value;
    }

    public void ClosePopup() => view.ClosePopup();
}

public interface IUIDoublingExperiencePopupView
{
    OrvaneEventSource<bool> OnClaimClicked { get; set; }

    /// <summary>Also raised when the popup closes in any other way.</summary>
    OrvaneEventSource OnSkipClicked { get; set; }

    Vector2 RewardSourcePosition { get; }
    void Show(int exp, IPlayableContentItem art);
    void ShowAdRewardButton();
    void ShowFreeRewardButton();
    void ShowSkipButton();
    void HideSkipButton();
    void ClosePopup();
}

[AutoRegisterPopupView(nameof(PopupType.DoublingExperiencePopup))]
public sealed class UIDoublingExperiencePopupView : UIPopupView, IUIDoublingExperiencePopupView
{
    [Field] private RawImage _artImage = null!;
    [Field] private Text _expText = null!;
    [Field] private Node normalRewardedButton = null!;
    [Field] private Node videoIcon = null!;
    [Field] private Node skipButton = null!;
    [Field] private Node skipButtonBody = null!;

    [AutoDispose] private PopupPreviews? _previews;

    public OrvaneEventSource<bool> OnClaimClicked { get; set; } = new();
    public OrvaneEventSource OnSkipClicked { get; set; } = new();
    /// <summary>
    /// The free reward and the one for a film share this button, so one position serves both.
    /// </summary>
    public Vector2 RewardSourcePosition => new(normalRewardedButton.Position.X, normalRewardedButton.Position.Y);

    public void Show(int exp, IPlayableContentItem art)
    {
        _expText.Content = $"{exp}";
        // Clears what an earlier showing left on; the caller then turns on the buttons that apply.
        HideButtons();
        _previews ??= new PopupPreviews();
        // The image node is turned on by the callback, once the preview reports that it is shown.
        _previews.Show(art, asFinished: true, _artImage, onShown: () => _artImage.Node.SetActive(true));
    }

    public void ShowAdRewardButton()
    {
        normalRewardedButton.SetActive(true);
        skipButton.SetActive(true);
        // The skip node is on but its body stays hidden until ShowSkipButton, so the body can
        // appear later than the reward button.
        skipButtonBody.SetActive(false);
    }

    /// <summary>
    /// Leaves the skip button as Show left it, which is hidden.
    /// </summary>
    public void ShowFreeRewardButton()
    {
        normalRewardedButton.SetActive(true);
        videoIcon.SetActive(false);
    }

    public void ShowSkipButton() => skipButtonBody.SetActive(true);

    public void HideSkipButton() => skipButton.SetActive(false);

    public void HideButtons()
    {
        normalRewardedButton.SetActive(false);
        HideSkipButton();
    }

    public void ClosePopup() => UIPopup.ClosePopup();

    public void OnClaimClick() => OnClaimClicked.Invoke(false);

    public void OnNoThankYouClick() => OnSkipClicked.Invoke();

    protected override void OnWake()
    {
        base.OnWake();
        // Without this, a popup closed by other means than its buttons would leave ShowDialog
        // waiting.
        UIPopup.OnFullyClosedPopup.Join(CreateHandler(OnNoThankYouClick));
    }
}
