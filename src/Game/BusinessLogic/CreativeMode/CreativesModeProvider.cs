/*
 * Keeps a switch in persistence as the text of a bool and reads it again at each question.
 */
namespace Orvane.BusinessLogic;

/// <summary>The stored switch of the creatives mode.</summary>
public sealed class CreativesModeProvider(IPersistence persistence)
{
    private const string DEBUG_CREATIVES_MODE_KEY = "Debug_CreativesMode_KEY";

    public void SetCreativesMode(bool value) => persistence.Save(DEBUG_CREATIVES_MODE_KEY, value.ToString());

    /// <summary>
    /// Text that does not parse as a bool counts as off.
    /// </summary>
    public bool IsCreativesModeEnabled() => bool.TryParse(persistence.Read(DEBUG_CREATIVES_MODE_KEY, "False"), out var isOn) && isOn;

    public bool IsCreativesModeDisabled() => !IsCreativesModeEnabled();
}
