using System.Diagnostics;
using System.Globalization;
using Orvane.ContentMaker;
using Orvane.ContentMaker.Drawings;
using Orvane.ContentMaker.Library;
using Orvane.ContentMaker.Painting;

switch (args)
{
    case ["library", var folder, var key, var vector, .. var rest]:
        var watch = Stopwatch.StartNew();
        SampleLibrary.Make(new LibraryOptions
        {
            Folder = folder,
            PackageKey = Convert.FromHexString(key),
            PackageVector = Convert.FromHexString(vector),
            Today = rest is [var day, ..] ? DateOnly.Parse(day, CultureInfo.InvariantCulture) : DateOnly.FromDateTime(DateTime.UtcNow),
        });
        Console.WriteLine($"The library was made in {watch.Elapsed.TotalSeconds:0.0} s");
        return 0;

    case ["sheet", var file, .. { Length: > 0 } drawings]:
        ContactSheet.Write(file, drawings.Select(drawing => new PlannedArt(Path.GetFileNameWithoutExtension(drawing), SourcePicture.Unnamed, () =>
        {
            using var svg = File.OpenRead(drawing);
            return FlatDrawing.Read(drawing, svg);
        })));
        return 0;

    default:
        Console.Error.WriteLine("""
            Usage:
              contentmaker library FOLDER KEY VECTOR [DATE]   makes the sample library; key and vector are hexadecimal, 8 bytes each
              contentmaker sheet FILE.png DRAWING.svg …         shows drawings finished, as outlines and half coloured
            """);
        return 1;
}
