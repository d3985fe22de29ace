using Orvane.ContentMaker.Library;
using Orvane.Engine;
using SkiaSharp;

namespace Orvane.ContentMaker.Daily;

/// <summary>The daily pictures of the time when each weekday had its subject. What a player has begun or finished then must be found as it was.</summary>
internal static class FormerPicture
{
    private const int Version = 2;

    // The seven subjects as they were, which never change again.
    private static readonly Plan[] Weekdays =
    [
        new(Mandala.Draw, new(1000, 1000), 0, AnyThrow),
        new(Landscape.Draw, new(Landscape.Width, Landscape.Height), 0.7f,
        [
            8, 12, 221, 22, 46, 56, 472, 105, 112, 163, 1368, 167, 193, 209, 2324, 226, 252, 262, 2520, 268, 315, 319, 2690, 350, 388, 431, 2988, 450,
            466, 474, 3582, 488, 491, 523, 3749, 531, 533, 565, 4053, 578, 611, 631, 4058, 642, 646, 692, 4427, 714, 722, 746, 4682, 761,
        ]),
        new(Bouquet.Draw, new(Bouquet.Width, Bouquet.Height), 0.2f,
        [
            1, 4, 11, 34, 66, 69, 91, 94, 96, 108, 113, 117, 120, 126, 145, 150, 162, 171, 220, 226, 230, 231, 242, 249, 262, 279, 289, 300, 325, 334,
            354, 355, 374, 395, 420, 426, 428, 433, 440, 443, 452, 454, 455, 460, 464, 468, 474, 490, 501, 506, 510, 541,
        ]),
        new(Quilt.Draw, new(Quilt.Width, Quilt.Height), 0, AnyThrow),
        new(Reef.Draw, new(Reef.Width, Reef.Height), 0.6f,
        [
            1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 24, 25, 26, 27, 28, 29, 30, 31, 33, 34, 35, 36, 37, 41, 42,
            43, 44, 45, 46, 47, 48, 49, 50, 51, 52, 53, 54, 55, 56, 57, 58,
        ]),
        new(Houses.Draw, new(Houses.Width, Houses.Height), 0.7f,
        [
            1, 2, 3, 4, 5, 6, 8, 10, 11, 12, 94, 14, 16, 17, 19, 21, 23, 24, 25, 26, 27, 29, 30, 32, 35, 36, 37, 39, 40, 42, 44, 45, 46, 48, 49, 51,
            52, 54, 57, 59, 60, 61, 62, 67, 69, 71, 72, 75, 76, 77, 79, 80,
        ]),
        new(Butterfly.Draw, new(Butterfly.Width, Butterfly.Height), 0.3f,
        [
            0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 13, 14, 15, 16, 17, 19, 20, 21, 23, 24, 25, 26, 27, 28, 29, 30, 32, 33, 36, 37, 38, 39, 41, 42, 43, 44,
            45, 46, 47, 48, 49, 50, 51, 52, 53, 54, 55, 56, 57, 58, 59,
        ]),
    ];

    // Its colours too: some of them were hard to tell apart.
    private static readonly Scheme Winter = Scheme.Of("winter", "7f9cc9 aebfe0 d9dcef fbe7e3", "c3cde8 97a9d3 6d82b6", "f7f8fd d5dff2 acbee2",
        "c9daf0 93b1dc 5f80b9", "9cc0b0 558f84 2f6063", "c9414b ea915f f6cd70 4a8a7a", "fffdf8", "2c3560");

    private static int[] AnyThrow => [.. Enumerable.Range(1, 52)];

    public static PlannedArt For(DateOnly day)
    {
        var plan = Weekdays[day.DayNumber % Weekdays.Length];
        var (year, week) = Math.DivRem(day.DayNumber / Weekdays.Length, plan.Throws.Length);
        var scheme = Scheme.All[day.DayNumber * 4 % Scheme.All.Length];
        return plan.ToArt(day, scheme.Name == Winter.Name ? Winter : scheme, plan.Throws[week], isMirrored: (year + week) % 2 == 1, Version);
    }
}
