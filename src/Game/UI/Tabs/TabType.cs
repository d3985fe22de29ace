namespace Orvane.UI;

public enum TabType
{
    Unknown = 0,
    Collections = 1,
    Vezoder = 2,
    Daily = 3,
    Home = 5,
    HomeV2 = 10,
    Marowen = 11,
    VezoderNoCorrection = 12,
    Social = 13,
    MarowenJourney = 14,
    MarowenRanking = 15,
    MarowenRewards = 16,
    MarowenInactive = 17,
}
