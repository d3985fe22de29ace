/*
 * Shows the tutorial's instruction by turning a command into a localisation term, giving that to
 * the label and then having it localised.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>
/// GetTerm checks its range against the first and last of these, so a member added after WellDone
/// needs that check and the switch extended.
/// </summary>
public enum TutorialCommand { DrawAnything = 0, TryAgain = 1, WellDone = 2 }

/// <summary>The text that tells what to do next.</summary>
public sealed class InstructionCommandChanger : OrvaneSceneObject
{
    private const string SWIPE_TUTORIAL_TERM_FORMAT = "SwipeTutorial/{0}";
    private const string DRAW_ANYTHING_TERM_SUFFIX = "popup_draw_anything";
    private const string TRY_AGAIN_TERM_SUFFIX = "popup_try_again";
    private const string WELL_DONE_TERM_SUFFIX = "popup_well_done";

    [Field] private LocalisedLabel _localize = null!;

    public void ShowCommand(TutorialCommand command)
    {
        _localize.Term = GetTerm(command);
        _localize.Localise();
    }

    public string GetTerm(TutorialCommand command)
    {
        // An unknown command is only logged; the switch then falls to its default and yields
        // "SwipeTutorial/popup_draw_anything".
        if (command is < TutorialCommand.DrawAnything or > TutorialCommand.WellDone) OVL.Error($"The command type: {command} is not supported!");
        return string.Format(SWIPE_TUTORIAL_TERM_FORMAT, command switch
        {
            TutorialCommand.WellDone => WELL_DONE_TERM_SUFFIX,
            TutorialCommand.TryAgain => TRY_AGAIN_TERM_SUFFIX,
            _ => DRAW_ANYTHING_TERM_SUFFIX,
        });
    }
}
