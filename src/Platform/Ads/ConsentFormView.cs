/*
 * Fades in a form with a question page and a page of three toggles, and hands one ConsentChoice to
 * the callback given to Ask. The buttons go through Answer, which records the choice; OnUpdate
 * then fades the form out, destroys it and calls back. Ask must be called once the form is open,
 * as it sets the start values and the first page.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Platform.Ads;

/// <summary>Asks for consent: yes, no, or one purpose at a time. The first time it cannot be left without an answer; later, leaving it changes nothing.</summary>
public sealed class ConsentFormView : Behaviour
{
    private const float FadeSeconds = 0.2f;

    /// <summary>The second half of a double click must not answer a question that nobody has read.</summary>
    private const float DeafSeconds = 0.4f;

    [Field] private Group whole = null!;
    [Field] private Node question = null!;
    [Field] private Node choices = null!;
    [Field] private Node close = null!;
    [Field] private UIToggle remember = null!;
    [Field] private UIToggle suggest = null!;
    [Field] private UIToggle count = null!;
    private Action<ConsentChoice>? onAnswered;
    private ConsentChoice? answer;
    private ConsentChoice current;
    private float secondsOnPage;

    public void Ask(Action<ConsentChoice> answered, ConsentChoice? change = null)
    {
        onAnswered = answered;
        whole.Alpha = 0;
        // Without an earlier choice all three toggles start off.
        current = change ?? default;
        remember.SetState(current.Remember);
        suggest.SetState(current.Suggest);
        count.SetState(current.Count);
        using (PlatformViews.Outside()) close.SetActive(change is not null);
        ShowQuestion();
    }

    public void Agree() => Answer(new ConsentChoice(true, true, true));

    public void Refuse() => Answer(default);

    /// <summary>
    /// Leaving the form still calls back, with the choice that it was opened with.
    /// </summary>
    public void KeepAnswer() => Answer(current);

    public void Save() => Answer(new ConsentChoice(remember.CurrentState, suggest.CurrentState, count.CurrentState));

    public void ShowQuestion() => Turn(toChoices: false);

    public void ShowChoices() => Turn(toChoices: true);

    protected override void OnUpdate()
    {
        // A long frame counts as a tenth of a second at most, so a stall can neither skip the fade
        // nor use up the deaf time.
        var step = Math.Min(GameTime.UnscaledDelta, 0.1f);
        secondsOnPage += step;
        whole.Alpha = Math.Clamp(whole.Alpha + (answer is null ? step : -step) / FadeSeconds, 0, 1);
        // Waits until the fade out is complete.
        if (answer is not { } choice || whole.Alpha > 0) return;

        Destroy(Node);
        onAnswered?.Invoke(choice);
    }

    private void Turn(bool toChoices)
    {
        // Each page gets its own deaf time, because its buttons may lie where the last click fell.
        secondsOnPage = 0;
        question.SetActive(!toChoices);
        using (PlatformViews.Outside()) choices.SetActive(toChoices);
    }

    private void Answer(ConsentChoice choice)
    {
        // The first answer stands; clicks during the fade out change nothing.
        if (secondsOnPage >= DeafSeconds) answer ??= choice;
    }
}
