using Orvane.BusinessLogic;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaLotusesPerArtProvider : IDisposable
{
    LotusesRewardsInfo GetRewardForArt(string artId);
}

/// <summary>The points for an art: those that come anyway, and those that come with a video.</summary>
public readonly record struct LotusesRewardsInfo(int FreeCount, int ForRewardedVideoCount);

/// <summary>An art is worth a lotus for each half minute that it should take, which its experience tells.</summary>
[AutoRegisterUseCase]
public sealed class MultiMetaLotusesPerArtProvider : OrvaneUseCase, IMultiMetaLotusesPerArtProvider
{
    [Inject] private readonly MultiMetaLotusesPerArtConfig _config;

    public LotusesRewardsInfo GetRewardForArt(string artId)
    {
        try
        {
            using var expData = CreateUseCase<IExpDataProviderUseCase>();
            var total = expData.GetBaseExpForArt(artId) * _config.SecondsPerOneExp / _config.SecondsPerOneLotus;
            return new(FreeCount: total / 3, ForRewardedVideoCount: total - total / 3);
        }
        catch (Exception error)
        {
            OVL.Fatal(error);
            return new(0, 0);
        }
    }
}
