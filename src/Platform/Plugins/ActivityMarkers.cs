/*
 * Makes a listener that writes its body to both files when the application pauses and deletes them
 * when it resumes. An orderly close deletes them as well, so files found at a later start mean
 * that the run ended while paused.
 */
using Orvane.Engine;

namespace Orvane.Platform.Plugins;

/// <summary>Keeps two marker files while the window is minimised, so that they stay behind when the program is killed then.</summary>
public sealed class ActivityMarkers
{
    public Listener ActivityStateListener_CreateInstance(Activity activity, string guid, bool areLogsEnabled, string pauseFile, string stopFile) =>
        new([pauseFile, stopFile]);

    public sealed class Listener : OrvaneObject
    {
        private readonly string[] files;
        private string body = "";

        internal Listener(string[] files)
        {
            this.files = files;
            GetDependency<IApplicationEvents>().OnApplicationPauseChanged += CreateHandler<bool>(Mark);
            SystemEvents.Closing += Close;
        }

        /// <summary>
        /// Reaches the files at the next pause; what is already written stays.
        /// </summary>
        public void SetFilesBody(string text) => body = text;

        protected override void OnDispose()
        {
            SystemEvents.Closing -= Close;
            base.OnDispose();
        }

        private Task Close()
        {
            // Handlers go first, so that no later pause writes the files again after they are
            // deleted.
            ReleaseAllHandlers();
            Mark(isPaused: false);
            return Task.CompletedTask;
        }

        /// <summary>
        /// Try surrounds the whole loop: an I/O error at the first file leaves the second untouched
        /// and logs a warning.
        /// </summary>
        private void Mark(bool isPaused) => PhoneFiles.Try(() =>
        {
            foreach (var file in files)
            {
                if (isPaused) Files.Write(file, body);
                else if (File.Exists(file)) File.Delete(file);
            }
        });
    }
}
