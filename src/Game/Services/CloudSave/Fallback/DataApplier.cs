using Orvane.Content;
using Orvane.Engine.Json;
using static Orvane.Services.FallbackKeys;

namespace Orvane.Services;

public interface IFallbackDataApplier : IDisposable
{
    void TryApplyData(JsonNode data);
}

/// <summary>Writes into the record what the analysis has found missing.</summary>
public class DataApplier : OrvaneObject, IFallbackDataApplier
{
    [Inject] private readonly IUserState userState = null!;
    [Inject] private readonly IDataModify dataModify = null!;

    public void TryApplyData(JsonNode data)
    {
        if (data[Level].AsInt > userState.ExperienceProgression.PlayerLevel.Level)
        {
            dataModify.SetLevel(data[Level].AsInt);
            dataModify.SetExp(0);
        }

        var content = userState.PlayableContent;
        foreach (var collection in content.MainContent.Collections.Concat(content.HiddenContent.Collections).ToList())
            Apply(collection, data[Categories][collection.Id]);
        foreach (var art in content.AllItems.ToList()) Apply(art, data[Arts][art.Id]);
    }

    private void Apply(IPlayableContentCollection collection, JsonNode flags)
    {
        if (flags[Bought].AsBool) dataModify.Buy(collection);
        if (flags[Given].AsBool) dataModify.Give(collection);
        if (flags[ParticipatedInEvent].AsBool) dataModify.Give(collection);
    }

    private void Apply(IPlayableContentItem art, JsonNode flags)
    {
        if (flags[Bought].AsBool || flags[BoughtFromCategory].AsBool || flags[BoughtFromContextMenu].AsBool) dataModify.Buy(art);
        if (flags[Given].AsBool) dataModify.Give(art);
        if (flags[UnlockedByAd].AsBool) dataModify.UnlockByAd(art);
        if (flags[Claimed].AsBool) dataModify.Claim(art);
        if (!flags[Finished].AsBool) return;

        dataModify.SetProgress(art, 1);
        dataModify.SetWasFinished(art, true);
    }
}
