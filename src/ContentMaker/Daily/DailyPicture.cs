using System.Collections.Concurrent;
using Orvane.ContentMaker.Library;
using Orvane.Engine;

namespace Orvane.ContentMaker.Daily;

/// <summary>Draws a picture of its own for every day of the calendar, the same one each time that day is asked for.</summary>
public static class DailyPicture
{
    /// <summary>Raised when the drawings change: who has not begun such a picture gets the new one.</summary>
    private const int Version = 4;

    // Where there are several plans they take turns. A test names other throws when a drawing changes.
    internal static readonly (Family Family, Plan[] Plans)[] Subjects =
    [
        (Family.Animal, [new(Owl.Draw, new(Owl.Width, Owl.Height), 0.1f, AnyThrow)]),
        (Family.Animal,
        [
            new(Koi.Draw, new(Koi.Width, Koi.Height), 0.5f,
                [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 14, 15, 16, 17, 20, 21, 22, 23, 25, 26, 28, 30, 31, 32, 33]),
        ]),
        (Family.Animal,
        [
            new(Songbird.Draw, new(Songbird.Width, Songbird.Height), 0.35f,
                [2, 3, 5, 8, 9, 11, 12, 13, 14, 15, 17, 18, 19, 20, 21, 22, 24, 25, 29, 30, 34, 35, 37, 39, 42, 43]),
        ]),
        (Family.Animal,
        [
            new(Turtle.Draw, new(Turtle.Width, Turtle.Height), 0.45f,
                [3, 4, 11, 12, 13, 14, 16, 21, 23, 24, 26, 28, 29, 30, 31, 33, 34, 35, 36, 39, 40, 41, 44, 46, 52, 53]),
        ]),
        (Family.Animal,
        [
            new(GoodDog.Draw, new(GoodDog.Width, GoodDog.Height), 0.3f,
                [1, 2, 4, 5, 6, 7, 8, 17, 20, 21, 24, 25, 27, 28, 34, 37, 40, 42, 43, 44, 49, 51, 55, 56, 57]),
        ]),
        (Family.Animal,
        [
            new(WindowCat.Draw, new(WindowCat.Width, WindowCat.Height), 0.35f,
                [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27]),
        ]),
        (Family.Animal,
        [
            new(Butterfly.Draw, new(Butterfly.Width, Butterfly.Height), 0.3f,
                [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 13, 14, 15, 16, 17, 19, 20, 21, 23, 24, 25, 26, 27, 28, 29]),
            new(Visit.Draw, new(Visit.Width, Visit.Height), 0.1f, AnyThrow),
        ]),
        (Family.Animal,
        [
            new(Reef.Draw, new(Reef.Width, Reef.Height), 0.6f,
                [1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 24, 25, 26, 27, 28]),
            new(GreatFish.Draw, new(GreatFish.Width, GreatFish.Height), 0.45f, AnyThrow),
        ]),
        (Family.Pattern,
        [
            new(Mandala.Draw, new(1000, 1000), 0, AnyThrow),
            new(Rosette.DrawStar, new(Rosette.Width, Rosette.Width), 0, AnyThrow),
            new(Rosette.DrawLeaves, new(Rosette.Width, Rosette.Width), 0, AnyThrow),
        ]),
        (Family.Pattern, [new(FolkTree.Draw, new(FolkTree.Width, FolkTree.Height), 0.15f, AnyThrow)]),
        (Family.Pattern, [new(Medallion.Draw, new(Medallion.Width, Medallion.Width), 0, AnyThrow)]),
        (Family.Pattern,
        [
            new(ColouredGlass.DrawLily, new(ColouredGlass.Width, ColouredGlass.Height), 0.3f, AnyThrow),
            new(ColouredGlass.DrawShip, new(ColouredGlass.Width, ColouredGlass.Height), 0.3f, AnyThrow),
            new(ColouredGlass.DrawParrot, new(ColouredGlass.Width, ColouredGlass.Height), 0.3f, AnyThrow),
        ]),
        (Family.Pattern,
        [
            new(Rug.Draw, new(Rug.Width, Rug.Height), 0.8f,
                [1, 6, 10, 22, 41, 50, 51, 59, 62, 65, 66, 68, 69, 78, 79, 84, 85, 89, 93, 95, 110, 123, 129, 134, 136, 145]),
        ]),
        (Family.Place,
        [
            new(Landscape.Draw, new(Landscape.Width, Landscape.Height), 0.7f,
                [8, 12, 221, 22, 46, 56, 472, 105, 112, 163, 1368, 167, 193, 209, 226, 252, 262, 2520, 268, 315, 319, 2690, 350, 388, 431]),
            new(Valley.Draw, new(Valley.Width, Valley.Height), 0.35f,
                [5, 7, 11, 16, 35, 47, 51, 55, 61, 69, 70, 74, 85, 97, 104, 115, 117, 118, 130, 137]),
        ]),
        (Family.Place,
        [
            new(Houses.Draw, new(Houses.Width, Houses.Height), 0.7f,
                [1, 2, 3, 4, 5, 6, 8, 10, 11, 12, 94, 14, 16, 17, 19, 21, 23, 24, 25, 26, 27, 29, 30, 32, 35, 36]),
            new(HillTown.Draw, new(HillTown.Width, HillTown.Height), 0.05f,
                [3, 5, 7, 11, 14, 21, 22, 23, 50, 59, 61, 62, 65, 67, 68, 80]),
        ]),
        (Family.Place,
        [
            new(Lighthouse.Draw, new(Lighthouse.Width, Lighthouse.Height), 0.2f,
                [1, 3, 4, 6, 11, 13, 14, 15, 18, 19, 23, 25, 28, 29, 32, 33, 34, 35, 36, 38, 39, 42, 49, 50, 51, 56]),
        ]),
        (Family.Place,
        [
            new(Village.Draw, new(Village.Width, Village.Height), 0.5f,
                [1, 2, 4, 6, 7, 8, 10, 12, 13, 14, 16, 17, 18, 19, 20, 21, 23, 24, 26, 27, 28, 30, 32, 33, 38, 41]),
        ]),
        (Family.Place,
        [
            new(Mushrooms.Draw, new(Mushrooms.Width, Mushrooms.Height), 0.4f,
                [1, 2, 3, 4, 6, 7, 10, 11, 15, 16, 18, 19, 20, 21, 23, 24, 27, 28, 29, 30, 31, 32, 34, 35, 36, 38]),
        ]),
        (Family.Place,
        [
            new(Planets.Draw, new(Planets.Width, Planets.Height), 0.5f,
                [8, 9, 10, 18, 22, 29, 36, 40, 44, 45, 48, 52, 54, 58, 61, 70, 80, 89, 97, 98, 99, 101, 103, 108, 115, 123]),
        ]),
        (Family.Place,
        [
            new(Cactus.Draw, new(Cactus.Width, Cactus.Height), 0.3f,
                [27, 31, 36, 39, 40, 46, 48, 57, 66, 71, 86, 89, 104, 109, 111, 120, 121, 134, 135, 140, 150, 176, 180, 198, 201, 208]),
        ]),
        (Family.Place,
        [
            new(Regatta.Draw, new(Regatta.Width, Regatta.Height), 0.6f,
                [6, 8, 12, 13, 16, 19, 36, 40, 46, 50, 52, 53, 54, 62, 69, 72, 78, 82, 89, 91, 93, 94, 98, 122, 129, 142]),
        ]),
        (Family.Thing,
        [
            new(Bouquet.Draw, new(Bouquet.Width, Bouquet.Height), 0.2f,
                [1, 4, 11, 34, 66, 69, 91, 94, 96, 108, 113, 117, 120, 126, 145, 150, 162, 171, 220, 226, 230, 231, 242, 249, 262, 279]),
            new(Posy.DrawJug, new(Posy.Width, Posy.Height), 0.1f,
                [4, 6, 16, 19, 22, 38, 39, 42, 51, 58, 66, 80, 86, 89, 95, 99, 123, 124, 128, 139, 145]),
            new(Posy.DrawBowl, new(Posy.Width, Posy.Height), 0.15f,
                [59, 917, 1263, 1737, 1777, 1836, 1928]),
        ]),
        (Family.Thing, [new(Dolls.Draw, new(Dolls.Width, Dolls.Height), 0.25f, AnyThrow)]),
        (Family.Thing,
        [
            new(TeaShelf.Draw, new(TeaShelf.Width, TeaShelf.Height), 0.2f,
                [1, 2, 3, 4, 5, 6, 7, 8, 9, 11, 12, 13, 14, 15, 16, 17, 19, 20, 21, 24, 25, 26, 27, 28, 30, 31]),
        ]),
        (Family.Thing,
        [
            new(CutFruit.Draw, new(CutFruit.Width, CutFruit.Height), 0.5f,
                [4, 8, 18, 21, 29, 45, 49, 50, 53, 57, 65, 73, 78, 81, 85, 87, 89, 91, 93, 94, 97, 99, 100, 101, 104, 105]),
        ]),
        (Family.Thing,
        [
            new(CakeStand.Draw, new(CakeStand.Width, CakeStand.Height), 0.4f,
                [1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13, 14, 15, 16, 18, 19, 20, 21, 22, 23, 24, 25, 28, 29, 30, 32]),
        ]),
    ];

    // The order of each half of a round: the catalogue asks for months at once.
    private static readonly ConcurrentDictionary<int, int[]> Orders = [];

    internal enum Family { Animal, Pattern, Place, Thing }

    /// <summary>Any will do: these drawings leave nothing to chance but what fits together.</summary>
    private static int[] AnyThrow => [.. Enumerable.Range(1, 26)];

    public static PlannedArt For(DateOnly day)
    {
        var subject = SubjectOn(day);
        var plans = Subjects[subject].Plans;
        var turn = day.DayNumber / Subjects.Length + subject;
        var plan = plans[turn % plans.Length];
        // What comes again after all throws comes the other way round.
        var (round, next) = Math.DivRem(turn / plans.Length, plan.Throws.Length);
        // One half of a round has only even subjects and the other only odd ones: halved, they wear all colours by turns.
        return plan.ToArt(day, ColorsOf(day, turn - subject / 2), plan.Throws[next], isMirrored: (round + next) % 2 == 1, Version);
    }

    /// <summary>
    /// A round shows each subject once: every other one in its first half, and the rest in the second. Each half is shuffled for itself, so two
    /// of a kind are more than half a round apart also where one round follows the other.
    /// </summary>
    internal static int SubjectOn(DateOnly day)
    {
        var (half, place) = Math.DivRem(day.DayNumber, Subjects.Length / 2);
        return Orders.GetOrAdd(half, Shuffle)[place];
    }

    private static int[] Shuffle(int half)
    {
        int[] subjects = [.. Enumerable.Range(0, Subjects.Length / 2).Select(i => 2 * i + half % 2)];
        var chance = new Chance((ulong)half);
        do chance.Shuffle(subjects);
        while (!AreNeighboursApart(subjects));
        return subjects;
    }

    /// <summary>Neighbours are of different families, also where two halves meet: each begins with one kind of family and ends with the other.</summary>
    private static bool AreNeighboursApart(int[] subjects)
    {
        if (Subjects[subjects[0]].Family is Family.Pattern or Family.Place || Subjects[subjects[^1]].Family is Family.Animal or Family.Thing) return false;

        for (var i = 1; i < subjects.Length; i++)
            if (Subjects[subjects[i]].Family == Subjects[subjects[i - 1]].Family) return false;
        return true;
    }

    /// <summary>Odd and even days have colours of their own, so neighbours differ, and each subject wears others every time. Snow, red leaves and the height of summer keep to their months.</summary>
    private static Scheme ColorsOf(DateOnly day, int turn)
    {
        string[] names = (day.DayNumber % 2, day.Month) switch
        {
            (1, _) => ["night", "spring", "sunset"],
            (_, 12 or 1 or 2) => ["dawn", "winter", "clay", "winter"],
            (_, 9 or 10 or 11) => ["dawn", "autumn", "clay", "autumn"],
            _ => ["dawn", "noon", "clay", "tropic"],
        };
        return Scheme.All.Single(scheme => scheme.Name == names[turn % names.Length]);
    }
}
