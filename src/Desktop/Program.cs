using System.Runtime.InteropServices;
using System.Text;
using Orvane.Desktop;
using Orvane.Engine;

ProgramFile.ReadAhead();
Console.OutputEncoding = Encoding.UTF8;
Options? options = null;
AppDomain.CurrentDomain.UnhandledException += (_, failure) =>
    ShowWithoutTerminal($"The game has made a mistake and must end: {((Exception)failure.ExceptionObject).Message} What you have done is saved. Please start it again.");
try
{
    options = Options.Parse(args);
    if (options.WantsHelp)
    {
        var help = options.IsLook ? Looks.Help : options.Conversion is null ? Options.Help : Conversion.Help;
        // The commands stand in the source folder, and a player has the program alone.
        Console.WriteLine(PersistentData.RunsFromSource ? help : help.Replace("./play", "Orvane").Replace("./look", "Orvane look"));
        return 0;
    }

    // Before a window opens: much of it is made beside the frames, and would still be at it when the program ends.
    if (!Directory.Exists(PersistentData.AppData) || !Directory.Exists(Path.Combine(AppContext.BaseDirectory, "built"))) throw new HostException(MissingPart.Sentence);
    // It is asked for only when the first text is drawn, and each of them would fail by itself.
    NativeLibrary.Load("libHarfBuzzSharp", typeof(MissingPart).Assembly, searchPath: null);

    return options.IsLook ? Looks.Draw(options) : options.Conversion?.Run(options) ?? Game.Play(options);
}
catch (Exception exception) when (MissingPart.IsBehind(exception))
{
    Console.Error.WriteLine(options is { IsDeveloper: true } ? $"{MissingPart.Sentence}\n{exception}" : MissingPart.Sentence);
    ShowWithoutTerminal(MissingPart.Sentence);
    return 1;
}
catch (FormatException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 2;
}
catch (Exception exception) when (exception is HostException or AssetException or InvalidDataException or IOException or UnauthorizedAccessException)
{
    Log.Error(exception.Message);
    ShowWithoutTerminal(exception.Message);
    return 1;
}

// Whoever started the game from the desktop would only see it vanish.
void ShowWithoutTerminal(string text)
{
    if (options is { IsForPlayer: true } && Console.IsErrorRedirected) SystemMessage.Show(text);
}
