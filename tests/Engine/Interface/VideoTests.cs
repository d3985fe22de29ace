/*
 * Plays a small film made in memory and checks what is shown, when it is shown and which events
 * are raised. MakeFilm builds an AVI of JPEG pictures whose widths are their numbers, so the width
 * of the image's texture tells which picture is up. Host time drives the playing, while reading
 * goes on in a job that the tests must wait for.
 */
using System.Text;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.Engine.Tests.Interface;

public class VideoTests
{
    [Fact]
    public void A_film_waits_shows_its_pictures_in_time_and_ends_once()
    {
        using var host = new HeadlessHost();
        var path = Path.Combine(PersistentData.Folder, "film.avi");
        File.WriteAllBytes(path, MakeFilm(frames: 10, microseconds: 100_000));
        var node = new Node("Film");
        node.Add<Rectangle>();
        var image = node.Add<RawImage>();
        var video = node.Add<Video>();
        List<string> heard = [];
        video.Prepared.AddListener(() => heard.Add("prepared"));
        video.Ended.AddListener(() => heard.Add("ended"));

        video.Address = "file://" + path;
        video.Prepare();
        host.Until(() => video.IsPrepared);
        host.Seconds(0.5);
        // Preparing shows the first picture but does not start the clock, even after half a
        // second. The length is 10 × 100,000 microseconds, one second.
        Assert.Equal((0, 1, 1), (video.Time, video.Length, image.Texture!.Width));

        video.Play();
        host.Seconds(0.45);
        // After 0.45 seconds four pictures of 0.1 seconds are over and the fifth is up.
        Assert.Equal(5, image.Texture!.Width);
        host.Seconds(1);

        Assert.Equal((false, 10), (video.IsPlaying, image.Texture!.Width));
        Assert.Equal(["prepared", "ended"], heard);
    }

    [Theory]
    [InlineData("file:///no/such/film.avi")]
    [InlineData("no address")]
    public void What_cannot_be_read_is_logged_and_nothing_is_raised(string address)
    {
        using var host = new HeadlessHost();
        host.ExpectError("cannot be shown");
        var video = new Node().Add<Video>();
        video.Address = address;

        video.Prepare();
        // The job has to finish first; the frames then let its outcome reach the main thread.
        Jobs.WaitForAll();
        host.Frames(2);

        Assert.False(video.IsPrepared);
    }

    /// <summary>Each picture is as wide as its number, so that a test can tell which one is shown.</summary>
    private static byte[] MakeFilm(int frames, int microseconds)
    {
        var pictures = Enumerable.Range(1, frames).SelectMany(width => Part("00dc", new Texture(width, 2).EncodeJpeg())).ToArray();
        var header = Part("LIST", [.. "hdrl"u8, .. Part("avih", BitConverter.GetBytes(microseconds))]);
        return Part("RIFF", [.. "AVI "u8, .. header, .. Part("LIST", [.. "movi"u8, .. pictures])]);

        // A chunk is a mark of four letters, the length and the content. An odd content gets one
        // zero byte after it, which the length does not count.
        static byte[] Part(string mark, byte[] content) =>
            [.. Encoding.ASCII.GetBytes(mark), .. BitConverter.GetBytes(content.Length), .. content, .. new byte[content.Length & 1]];
    }
}
