using Orvane.ContentMaker.Drawings;

namespace Orvane.ContentMaker.Daily;

/// <summary>Draws a picture of its own for every day of the calendar, the same one each time that day is asked for.</summary>
public static class DailyPicture
{
    // With each subject goes the part that its square preview shows: 0 for the upper end, 1 for the lower one.
    private static readonly (Func<Random, Scheme, FlatDrawing> Draw, float Focus)[] Subjects =
        [(Mandala.Draw, 0), (Landscape.Draw, 0.7f), (Bouquet.Draw, 0.2f), (Quilt.Draw, 0), (Reef.Draw, 0.6f), (Houses.Draw, 0.7f), (Butterfly.Draw, 0.3f)];

    public static float FocusOf(DateOnly day) => SubjectOf(day).Focus;

    public static FlatDrawing For(DateOnly day) =>
        // Subjects and colours each follow their own round, so that neighbouring days differ in both.
        SubjectOf(day).Draw(new Random(day.DayNumber), Scheme.All[day.DayNumber * 4 % Scheme.All.Length]);

    private static (Func<Random, Scheme, FlatDrawing> Draw, float Focus) SubjectOf(DateOnly day) => Subjects[day.DayNumber % Subjects.Length];
}
