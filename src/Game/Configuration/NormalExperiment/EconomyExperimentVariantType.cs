namespace Orvane.Configuration;

public enum EconomyExperimentVariantType
{
    Old = 0,
    Easy = 1,
    Aggressive = 2,
    LowContent = 3,
    Jigsaw_Aggressive = 4,
    Jigsaw_Easy = 5,
    Jigsaw_More_Aggressive = 6,
}
