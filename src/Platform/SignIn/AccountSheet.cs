using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Platform;

/// <param name="Account">Its name; none when the player has cancelled or let the sign-in fail.</param>
/// <param name="HasFailed">The player wants to see a failure.</param>
public readonly record struct AccountChoice(string? Account, bool HasFailed = false);

/// <summary>Where every provider lets the player pick or name an account. The same name is the same account on every installation.</summary>
public sealed class AccountSheet : Behaviour
{
    private const int MostRows = 5;
    private const string UsedNote = PlayerBoards.NamesNote;

    [Field] private PhoneSheet sheet = null!;
    [Field] private Node rows = null!;
    [Field] private Template row = null!;
    [Field] private LocalisedLabel title = null!;
    [Field] private TextEntry entry = null!;
    [Field] private LocalisedLabel hint = null!;
    [Field] private Button useName = null!;
    [Field] private Node letItFail = null!;
    private AccountChoice choice;

    /// <summary>
    /// The names that were used on this device, the latest first: whoever types another one in the next game is somebody else there.
    /// Earlier versions kept some for each game.
    /// </summary>
    private static string[] Used =>
    [
        .. $"{DeviceNotes.Read(UsedNote)}\n{DeviceNotes.Read(UsedNote, Path.GetDirectoryName(PersistentData.Folder))}".Split('\n')
            .Where(name => !string.IsNullOrWhiteSpace(name)).Distinct(StringComparer.OrdinalIgnoreCase).Take(MostRows),
    ];

    /// <summary>The game is in the background from here until the choice is answered, as it is on a phone while a provider asks.</summary>
    /// <param name="type">Which account the name is for.</param>
    /// <param name="answer">Called once, when the sheet leaves.</param>
    /// <returns>The sheet, for whoever has to close it early.</returns>
    public static PhoneSheet Ask(LoginType type, Func<AccountChoice, Task> answer)
    {
        var view = PhoneSheet.Show<AccountSheet>("Prefabs/Phone/Account");
        view.Fill();
        GameLoop.Current.NotifyPause(true);
        view.sheet.Closed += () =>
        {
            if (view.choice.Account is { } name) AccountNames.Remember(type, name);
            _ = Return(answer(view.choice));
        };
        return view.sheet;
    }

    /// <summary>The id under which a provider without a backend knows the account.</summary>
    public static string IdOf(string provider, string account) => HashMethods.SHA256(Uri.EscapeDataString($"{provider} {account.ToUpperInvariant()}"))[..32];

    /// <summary>Whoever plays finds their name at the top of each game's sheet.</summary>
    internal static void PutFirst(string name)
    {
        // Another program holds the list just now, and a new one would lack all other names. The next look puts this one there.
        if (DeviceNotes.Read(UsedNote) is null && File.Exists(Path.Combine(PersistentData.OfDevice, UsedNote))) return;

        DeviceNotes.Write(UsedNote, string.Join('\n', Used.Prepend(name)));
    }

    public void UseName() => Choose(entry.Value.Trim());

    public void Fail()
    {
        choice = new AccountChoice(null, HasFailed: true);
        sheet.Close();
    }

    private static async Task Return(Task answer)
    {
        await answer;
        GameLoop.Current.NotifyPause(false);
    }

    private void Fill()
    {
        var used = Used;
        foreach (var name in used)
        {
            var isLast = name == used[0];
            row.Instantiate<AccountRow>(rows).Show(name, isLast ? "SignIn/used_last" : "SignIn/used_before", isMarked: isLast, () => Choose(name));
        }

        // Whoever signs in for the first time has nothing to choose from.
        if (used is [])
        {
            rows.SetActive(false);
            (title.Term, hint.Term) = ("SignIn/sign_in", "SignIn/your_name");
        }

        letItFail.SetActive(Device.IsDeveloper);
        useName.IsInteractable = false;
        entry.Changed.AddListener(text => useName.IsInteractable = !string.IsNullOrWhiteSpace(text));
        entry.Submitted.AddListener(_ => UseName());
        // Who has a keyboard may type at once.
        if (Input.IsMouse) entry.Select();
    }

    private void Choose(string name)
    {
        if (name.Length == 0 || sheet.IsClosing) return;

        PutFirst(name);
        DeviceNotes.Write(OwnerNotice.LastNote, name);
        choice = new AccountChoice(name);
        sheet.Close();
    }
}

/// <summary>One account on the sheet.</summary>
public sealed class AccountRow : Behaviour
{
    [Field] private Button button = null!;
    [Field] private Node mark = null!;
    [Field] private Text initial = null!;
    [Field] private Text title = null!;
    [Field] private LocalisedLabel note = null!;

    public void Show(string account, string noteTerm, bool isMarked, Action onChosen)
    {
        (initial.Content, title.Content, note.Term) = (account.EnumerateRunes().First().ToString().ToUpperInvariant(), account, noteTerm);
        mark.SetActive(isMarked);
        button.Clicked.AddListener(onChosen);
    }
}
