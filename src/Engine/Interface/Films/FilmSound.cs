/*
 * Plays a film's samples through an SDL audio stream. Start queues all the sound from the given
 * second onwards in one go and then lets the device run. Each instance holds one use of SDL's
 * audio subsystem until Dispose gives it back.
 */
using SDL;
using static SDL.SDL3;

namespace Orvane.Engine.Interface;

/// <summary>Plays the sound of a film beside its pictures. Without a loudspeaker the film is silent.</summary>
internal sealed unsafe class FilmSound : IDisposable
{
    private SDL_AudioStream* stream;

    private FilmSound(SDL_AudioStream* stream) => this.stream = stream;

    public static FilmSound? Start(Film film, double from)
    {
        // The subsystem is started as the last test, so the other reasons to return leave nothing
        // to undo.
        if (film.Rate <= 0 || film.Channels <= 0 || film.Sound.Count == 0 || !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return null;

        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = film.Channels, freq = film.Rate };
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        if (stream is null)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            return null;
        }

        // Whole samples of all channels.
        var skipped = (long)(from * film.Rate) * film.Channels * sizeof(short);
        for (var i = 0; i < film.Sound.Count; i++)
        {
            var part = film.GetSound(i);
            // The bytes to skip are used up part by part: 5000 over parts of 4000 drops the first
            // and begins at byte 1000 of the second.
            var begin = (int)Math.Min(skipped, part.Length);
            skipped -= begin;
            fixed (byte* samples = part[begin..]) SDL_PutAudioStreamData(stream, (nint)samples, part.Length - begin);
        }

        // SDL opens such a stream paused.
        SDL_ResumeAudioStreamDevice(stream);
        return new FilmSound(stream);
    }

    public void Pause(bool isPaused)
    {
        if (isPaused) SDL_PauseAudioStreamDevice(stream);
        else SDL_ResumeAudioStreamDevice(stream);
    }

    public void Dispose()
    {
        if (stream is null) return;

        SDL_DestroyAudioStream(stream);
        stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
