using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Social;

namespace Orvane.UI;

/// <summary>What the folder of a collection shows in place of lock and price while it can be had for joining the game's group.</summary>
public sealed class CallToActionTileView : OrvaneSceneObject
{
    [Field] private LocalisedLabel descriptionTerm = null!;
    [Field] private LocalisedLabel buttonTerm = null!;
    [Field] private Image buttonBackground = null!;
    [Field] private Image iconImage = null!;

    /// <summary>A game without a group sells that collection like any other.</summary>
    public static bool Invites(IPlayableContentCollection collection) =>
        collection.IsCallToAction() && !collection.IsUnlocked() && Orl.Get<IUseCaseProvider>()!.IsRegistered(typeof(ISocialGroupInviteUseCase));

    public void SetShown(bool isShown)
    {
        descriptionTerm.Node.SetActive(isShown);
        buttonBackground.Node.SetActive(isShown);
        if (!isShown) return;

        var definitions = Assets.Load<CallToActionVisualDefinitionDB>("DB/CallToActionVisualDefinitionDB")!;
        var visuals = definitions.VisualsList.Find(candidate => candidate.Id == "facebook") ?? new();
        (descriptionTerm.Term, buttonTerm.Term) = (visuals.DescriptionTerm, visuals.ButtonTerm);
        (buttonBackground.Color, iconImage.Sprite) = (visuals.Color, visuals.Image);
        iconImage.Node.SetActive(visuals.Image != null);
    }
}
