using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Desktop;

/// <summary>Tells the player why the game does not start, and what to do. It needs nothing that a start could have failed at.</summary>
internal sealed class StartFailure : Behaviour
{
    [Field] private Text sentence = null!;

    public static void Show(Exception failure, Options options)
    {
        var text = Explain(failure);
        Log.Error(options.IsDeveloper ? $"{text}\n{failure}" : text);
        Assets.Need<Template>("StartFailure").Instantiate().Get<StartFailure>()!.sentence.Content = text;
    }

    protected override void OnUpdate()
    {
        if (Input.WentDown(Key.Escape)) SystemActions.Quit();
    }

    private static string Explain(Exception failure)
    {
        for (var cause = failure; cause is not null; cause = cause.InnerException)
        {
            if (cause is HostException or AssetException) return cause.Message;
            if (cause is IOException or UnauthorizedAccessException)
                return $"The game cannot use its data folder: {cause.Message.TrimEnd('.')}. Please mend that, and start it again.";
        }

        return $"The game could not start: {failure.GetBaseException().Message} Start it again; if that does not help, install it again.";
    }
}
