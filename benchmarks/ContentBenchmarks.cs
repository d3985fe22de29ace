/*
 * Writes a catalogue as JSON text, sets it as the network's answer and loads it once, so that
 * reading it can be measured without the download. The previews are decoded in the setup too,
 * which leaves only their handing over to a texture for the second case. Both cases dispose of
 * what they make, so nothing piles up from one call to the next.
 */
using System.Text;
using BenchmarkDotNet.Attributes;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Drawing;

namespace Orvane.Benchmarks;

/// <summary>A library of 300 collections with 20 arts each, and what its previews cost the frames of somebody who scrolls through it.</summary>
public class ContentBenchmarks
{
    private ContentWorld world = null!;
    private DecodedImage[] previews = null!;

    [GlobalSetup]
    public void SetUp()
    {
        world = new ContentWorld();
        var document = new StringBuilder("""{"categories":[""");
        for (var collection = 0; collection < 300; collection++)
        {
            // Days run from 1 to 28, which exist in every month, and months from 1 to 9, as the
            // zero before them is fixed. Collection 30 gets day 3 and month 04.
            document.Append(collection == 0 ? "" : ",").Append($$"""{"id":"c{{collection}}","release_date":"{{1 + collection % 28}}.0{{1 + collection % 9}}.2026","type":"Normal","loading_color":"#9CC6CB","arts":[""");
            for (var art = 0; art < 20; art++)
                document.Append(art == 0 ? "" : ",").Append($$"""{"id":"c{{collection}}_{{art}}","zip_file_version":"1","spots_count":"300","loading_color":"#EDBE90FF","lock_type":"Dynamic"}""");
            document.Append("]}");
        }

        world.Network.Answer("GET " + ContentWorld.Bucket + "ContentConfigV17.json", document.Append("]}").ToString());
        world.LoadCatalogue();

        var file = new Texture(1080, 1080).EncodeJpeg();
        // One file decoded four times gives four separate images.
        previews = [.. Enumerable.Range(0, 4).Select(_ => ImageFile.Decode(file)!)];
    }

    [GlobalCleanup]
    public void CleanUp() => world.Dispose();

    [Benchmark, Bound("100 ms")]
    public int ReadCatalogue()
    {
        using var catalogue = new ContentDBController(new ContentPremiumFilter(isPremiumContentAvailable: true));
        // IsNew is asked only where IsComingSoon says no.
        return catalogue.GetEntireContent().Collections.Count(collection => collection.IsComingSoon() || collection.IsNew());
    }

    /// <summary>What a frame has to do when four previews arrive in it: reading and decoding happen beside the frames.</summary>
    [Benchmark, Bound("16 ms")]
    public void TakeOverFourPreviews()
    {
        foreach (var preview in previews)
        {
            var texture = new Texture(1, 1, mipmaps: true);
            texture.Load(preview);
            // Destroyed in the same call, so its end is part of the measured time.
            EngineObject.DestroyNow(texture);
        }
    }
}
