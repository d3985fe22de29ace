/*
 * Collects digits from the pad and compares them with the PIN from the developer access settings
 * when Accept is pressed. Initialize loads the PIN and ties each button to its place in the list.
 * A match opens the pages and reports to DebugConsoleManager, which remembers it.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Tools;

/// <summary>The pad on which the console's PIN is typed. A wrong one is only forgotten.</summary>
public sealed class DebugConsolePinEnter : OrvaneSceneObject
{
    [Field] private DebugConsoleCanvas? debugCanvas;

    /// <summary>In the order of <see cref="ButtonType"/>.</summary>
    [Field] private List<Button> pinConsole = [];

    private string pinToEnter = "";
    private string currentlyTypedPin = "";

    /// <summary>
    /// The values matter: 0 to 9 are the digits themselves, so a button's place in pinConsole can
    /// be appended as it is. Place 7 adds "7".
    /// </summary>
    public enum ButtonType { Zero, One, Two, Three, Four, Five, Six, Seven, Eight, Nine, Clear, Accept }

    public new void Initialize()
    {
        pinToEnter = DeveloperAccessDB.Load()?.ConsolePin ?? "";
        foreach (var (place, key) in pinConsole.Index()) key.Clicked.AddListener(() => PinButtonCallback(place));
    }

    public void PinButtonCallback(int buttonTypeAsInt)
    {
        // The check must come before the clearing below, which empties what was typed after Accept
        // too.
        if ((ButtonType)buttonTypeAsInt == ButtonType.Accept) CheckCombination();

        if ((ButtonType)buttonTypeAsInt is ButtonType.Clear or ButtonType.Accept) ClearCombination();
        else currentlyTypedPin += buttonTypeAsInt;
    }

    public void CheckCombination()
    {
        // Without the setting nobody gets in.
        if (pinToEnter.Length == 0 || pinToEnter != currentlyTypedPin || debugCanvas == null) return;

        debugCanvas.ShowConsole();
        DebugConsoleManager.Instance!.OnCorrectPinEntered();
    }

    public void ClearCombination() => currentlyTypedPin = "";

    protected override void OnEnabled() => ClearCombination();
}
