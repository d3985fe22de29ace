using System.Diagnostics;
using System.Globalization;
using Orvane.ContentMaker;
using Orvane.ContentMaker.Cutting;
using Orvane.ContentMaker.Drawings;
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

    case ["sheet", var file, var height, .. { Length: > 0 } drawings]:
        var pictures = drawings.AsParallel().AsOrdered().Select(drawing =>
        {
            using var stream = File.OpenRead(drawing);
            return (Path.GetFileNameWithoutExtension(drawing), PictureCutter.Cut(FlatDrawing.Read(drawing, stream), 13));
        }).ToList();
        ContactSheet.Write(file, pictures, int.Parse(height, CultureInfo.InvariantCulture));
        return 0;

    default:
        Console.Error.WriteLine("""
            Usage:
              contentmaker library FOLDER KEY VECTOR [DATE]   makes the sample library; key and vector are hexadecimal, 8 bytes each
              contentmaker sheet FILE.png HEIGHT DRAWING.svg …  shows drawings finished, as outlines and half coloured
            """);
        return 1;
}
