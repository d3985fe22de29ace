using Orvane.Engine;

namespace Orvane.Toolkit;

/// <summary>The popups of one moment, by priority.</summary>
public sealed class PopupMomentDefinition
{
    [Field] public PopupMomentType popupMomentType;

    /// <summary>The first bucket that holds a requested popup decides.</summary>
    [Field] public List<PopupPriorityBucket> popupPriorityBuckets = [];
}

/// <summary>Popups of the same priority.</summary>
public sealed class PopupPriorityBucket
{
    [Field] public List<PopupMomentElement> popupMomentElements = [];

    /// <summary>For those who write the table: gives all popups the same chance.</summary>
    public void SetEqualProbabilities()
    {
        var probability = (int)MathF.Round(100f / popupMomentElements.Count);
        foreach (var element in popupMomentElements) element.SetProbability(probability);
    }
}

public sealed class PopupMomentElement
{
    [Field] public PopupType popupType;

    /// <summary>The weight within the bucket.</summary>
    [Field] public int probability = 100;

    public void SetProbability(int value) => probability = value;
}

/// <summary>Chooses which of the requested popups a moment shows.</summary>
public sealed class PopupMomentsManager : OrvaneSceneObject
{
    [Field] private List<PopupMomentDefinition> popupMoments = [];

    /// <summary>None when the moment has no place for any of them.</summary>
    public PopupType SelectPopupFromMomentAndPopupsList(PopupMomentType moment, List<PopupType> popups)
    {
        if (popupMoments.Find(definition => definition.popupMomentType == moment) is not { } found)
        {
            OVL.Error($"Popup moment {moment} not found in popup selector");
            return PopupType.None;
        }

        CheckIfMomentContainsAllPopups(found, popups);
        var chances = found.popupPriorityBuckets
            .Select(bucket => bucket.popupMomentElements
                .Where(element => popups.Contains(element.popupType))
                .Select(element => new ObjectWithProbability<PopupType>(element.popupType, element.probability)).ToList())
            .FirstOrDefault(bucket => bucket.Count > 0);
        if (chances is null)
        {
            OVL.Error($"PopupMoment {moment} had no popups that could be displayed");
            return PopupType.None;
        }

        try
        {
            return chances.RandomWithProbability();
        }
        catch (Exception exception)
        {
            OVL.Fatal(exception);
            return PopupType.None;
        }
    }

    // Only tells of mistakes in the table and of features that ask twice.
    private void CheckIfMomentContainsAllPopups(PopupMomentDefinition definition, List<PopupType> popups)
    {
        var moment = definition.popupMomentType;
        var wanted = popups.Distinct().ToList();
        if (wanted.Count != popups.Count) OVL.Error($"Popups in moment {moment} are not unique!");

        var known = definition.popupPriorityBuckets.SelectMany(bucket => bucket.popupMomentElements)
            .Select(element => element.popupType).Where(wanted.Contains).ToList();
        if (known.Distinct().Count() != known.Count) OVL.Error($"Found popups in moment {moment} are not unique!");
        if (known.Count != wanted.Count) OVL.Error($"Probably missing popup in moment {moment} !");
    }
}
