using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;

namespace Orvane.ContentMaker.Daily;

/// <summary>Draws a picture of its own for every day of the calendar, the same one each time that day is asked for.</summary>
public static class DailyPicture
{
    private static readonly Func<Random, Scheme, FlatDrawing>[] Subjects = [Mandala.Draw, Landscape.Draw, Bouquet.Draw, Quilt.Draw, Reef.Draw, Houses.Draw, Butterfly.Draw];

    /// <summary>What the catalogue tells about any of them.</summary>
    public static readonly SourcePicture About = new() { Id = "", Title = "", Description = "" };

    public static FlatDrawing For(DateOnly day)
    {
        // Subjects and colours each follow their own round, so that neighbouring days differ in both.
        var subject = Subjects[day.DayNumber % Subjects.Length];
        var scheme = Scheme.All[day.DayNumber * 4 % Scheme.All.Length];
        return subject(new Random(day.DayNumber), scheme);
    }
}
