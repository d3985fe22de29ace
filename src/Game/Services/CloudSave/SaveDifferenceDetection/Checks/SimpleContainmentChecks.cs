using Orvane.Content;

namespace Orvane.Services;

public class ExperienceContainmentCheck : ISingleContainmentCheck
{
    public CheckResult Check(IPlayerDataFacade firstData, IPlayerDataFacade secondData) =>
        (firstData.PlayerLevel, firstData.PlayerExp).CompareTo((secondData.PlayerLevel, secondData.PlayerExp)) switch
        {
            0 => CheckResult.NoDifference,
            > 0 => CheckResult.First,
            _ => CheckResult.Second,
        };
}

public class FacebookPictureContainmentChecker : ISingleContainmentCheck
{
    public CheckResult Check(IPlayerDataFacade firstData, IPlayerDataFacade secondData) =>
        FlagCheck.Compare(firstData.WasFacebookPictureGranted, secondData.WasFacebookPictureGranted);
}

public class SocialInvitationContainmentChecker : ISingleContainmentCheck
{
    public CheckResult Check(IPlayerDataFacade firstData, IPlayerDataFacade secondData) =>
        FlagCheck.Compare(firstData.HasUsedSocialInvitation, secondData.HasUsedSocialInvitation);
}

internal static class FlagCheck
{
    public static CheckResult Compare(bool first, bool second) =>
        first == second ? CheckResult.NoDifference : first ? CheckResult.First : CheckResult.Second;
}
