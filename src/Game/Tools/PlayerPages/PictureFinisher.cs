using Orvane.BusinessLogic;
using Orvane.Content;

namespace Orvane.Tools;

/// <summary>Finishes pictures as if the player had coloured them, with the experience that they bring.</summary>
internal sealed class PictureFinisher : OrvaneObject
{
    [Inject] private readonly IAddExpTransaction addExperience = null!;
    [Inject] private readonly IUserState userState = null!;

    /// <summary>What the player could colour now. Found one by one, since each that is finished may open another collection.</summary>
    private IEnumerable<List<IPlayableContentItem>> OpenCollections =>
        from collection in userState.PlayableContent.MainContent.Collections.ToList()
        where collection.IsUnlocked && collection.IsNormal()
        let arts = collection.Items.Where(art => !art.IsFinished() && (!art.IsPremiumOnly() || art.WasAcquired())).ToList()
        where arts.Count > 0
        select arts;

    public void FinishPicture()
    {
        if (OpenCollections.FirstOrDefault() is [var art, ..]) Finish(art);
    }

    public void FinishCollection() => OpenCollections.FirstOrDefault()?.ForEach(Finish);

    /// <summary>As many pictures as the next level takes.</summary>
    public void FinishLevel()
    {
        var level = userState.ExperienceProgression.PlayerLevel.Level;
        foreach (var art in OpenCollections.SelectMany(arts => arts))
        {
            Finish(art);
            if (userState.ExperienceProgression.PlayerLevel.Level > level) return;
        }
    }

    /// <summary>Takes possession of the pictures first.</summary>
    public void FinishLocked(IEnumerable<IPlayableContentCollection> collections)
    {
        using var claim = CreateUseCase<IClaimArt>();
        foreach (var art in collections.ToList().SelectMany(collection => collection.Items.ToList()))
        {
            claim.Claim(art);
            Finish(art);
        }
    }

    private void Finish(IPlayableContentItem art)
    {
        GetDependency<ICoreTransactionsManager>().ChangePlayableItemCompletion(art, 1);
        using var experience = CreateUseCase<IExpDataProviderUseCase>();
        addExperience.AddExp(experience.GetExpForArt(art.Id));
    }
}
