namespace Orvane.Gameplays.GridPainting;

public interface IEncryptedExtensionProvider
{
    string GetExtension();
}

/// <summary>Lets packages be read as plain archives.</summary>
public interface ISetFakeExtension
{
    void ChangeToFake(string extension);

    void Recover();
}

[AutoRegister]
public sealed class ExtensionsProvider : OrvaneObject, IEncryptedExtensionProvider, ISetFakeExtension
{
    private const string Enciphered = ".edpd";

    private string extension = Enciphered;

    public string GetExtension() => extension;

    public void ChangeToFake(string fake) => extension = fake;

    public void Recover() => extension = Enciphered;
}
